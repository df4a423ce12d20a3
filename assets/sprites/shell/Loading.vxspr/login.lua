-- The login buttons, the wait for the servers, and the prompt that ends it.
require "kit"
local brand = require "kit.shell.brand"

local spr = file "Loading"
local prompt = screen:place("b", 320, 44, 0, 36) -- clear of the board above it

local function titleScreen(ui)
  ui:add(brand.scenery())
  ui:add(brand.logo():at(brand.logoPlace))
end

spr:layout("mirtologin", {bound = screen}, function(ui)
  titleScreen(ui)
  local messenger, chat = screen:place("b", 660, 56, 0, 16):columns(2, 20)
  ui:button("<btn>jvlogin", messenger, {color = "blue", icon = "✉", text = "loginMessenger"})
  ui:button("<btn>brisel1", messenger, {color = "blue", icon = "✉", text = "loginMessenger"})
  ui:button("<btn>brisel2", chat, {color = "green", icon = "💬", text = "loginChatApp"})
  ui:button("<btn>guest", screen:place("tl", 170, 42, 10, 10), {color = "blue", text = "loginGuest"})
  ui:button("<btn>Setting", screen:place("tr", 46, 46, 12, 34), {color = "gold", icon = "⚙", round = true})
  ui:text("<text>version", screen:place("tr", 200, 24, 12, 6), style.light {size = 13, align = "r"})
end)

spr:layout("Connecting", {bound = screen}, function(ui)
  titleScreen(ui)
  local state = screen:place("b", 420, 26, 0, 6)
  ui:add(look.pill(state))
  ui:text("<text>state", state:inset(10, 0), style.body {size = 15, color = "white"})

  local dice = {}
  for i, tint in ipairs({"red", "white", "blue"}) do
    local hop = motion.keys {{0, y = 0}, {i * 150, y = 0}, {i * 150 + 200, y = 14, ease = "out"},
      {i * 150 + 400, y = 0, ease = "in"}, {1100, y = 0}}
    dice[i] = draw.die(26, tint):at(prompt.cx + (i - 2) * 40, prompt.y + 14):animated(hop:loop())
  end
  ui:add("<scene>busy", dice)
end)

spr:animation("Loading_touch", function(fx)
  local button = draw.group({look.button(prompt, "green"), draw.label("loginTap", prompt:moved(0, 2), style.on("green", 26))})
  fx:add(button:pivot():animated(motion.pulse(1.06, 1100)))
end)
