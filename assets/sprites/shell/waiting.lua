-- What is shown while a board loads or the connection is made again.
require "kit"
local brand = require "kit.shell.brand"
local landmark = require "kit.board.landmarks"
local world = require("world.boards").maps[1]

local function hop(height, ms)
  return motion.keys {{0, y = 0}, {ms / 2, y = height, ease = "out"}, {ms, y = 0, ease = "in"}}
end

-- Pieces hop in turn on a row of squares.
local function parade(name, theme, walkers)
  file(name):animation("InGameLoading", {time = 1800}, function(timeline)
    timeline:add(look.backdrop(theme))
    timeline:add(look.screenRays({400, 270}, 0.25))
    for i, cloud in ipairs({{120, 400, 130}, {690, 350, 150}, {560, 440, 90}}) do
      timeline:add(look.cloud(cloud[3]):at(cloud[1], cloud[2]):animated(motion.drift(8 + i * 3, 1800)))
    end
    for i, walker in ipairs(walkers) do
      local x, y = 400 + (i - (#walkers + 1) / 2) * 124, 180
      local start = (i - 1) * 280
      timeline:add(iso.box {u = 56, v = 56, height = 14, color = color.players[i - 1]}:at(x, y))
      timeline:add(walker:at(x, y + 78):animated(
        motion.wait(start) .. hop(56, 520) .. motion.wait(1280 - start)))
    end
  end)
end

local function sight(place, owner)
  return draw.group({landmark(world, {place = place}, color.players[owner]):at(0, -64)})
end

parade("InGameLoading", "sky", {draw.emoji("🦊", 72), draw.emoji("🐼", 72), draw.emoji("🐯", 72), draw.emoji("🐸", 72)})
parade("InGameLoading_2", "sunset", {sight("Mossby", 0), sight("Valmira", 1), sight("Regalia", 2), sight("Azul", 3)})

local reconnect = file "ReConnect"
local stage = around(400, 380, 240, 160)

reconnect:layout("ReConnect", {bound = screen}, function(ui)
  ui:add(brand.scenery())
  ui:layer("<layer>Ani", stage)
  local line = around(400, 42, 440, 44)
  ui:add(look.pill(line))
  ui:text("<text>Desc", line:inset(16, 0), style.body {size = 18, color = "white"})
end)

reconnect:animation("ReConnectAni", {time = 900}, function(timeline)
  for i, tint in ipairs({"white", "gold"}) do
    local bounce = i == 1 and hop(50, 450) .. motion.wait(450) or motion.wait(450) .. hop(50, 450)
    timeline:add(draw.die(72, tint):at(stage.w / 2 + (i - 1.5) * 96, 50):animated(bounce))
  end
end)
