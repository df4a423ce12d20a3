-- The illustrated guide, and the hearts that its highlighted words give.
require "kit"

local spr = file "guide"

-- A page's picture: one large emoji and two small ones beside it.
local PICTURES = {{"🎲", "🦊", "🏁"}, {"🏨", "🏠", "🚩"}, {"💸", "🤝", "🏙"}, {"🏆", "🎉", "🏖"}}

spr:popup("gudie", {w = 720, h = 380, titleName = "<text>Title"}, function(ui, body)
  local page, footer = body:rows({"*", 50}, 10)
  local frame, words = page:columns({290, "*"}, 20)
  local text, hint = words:rows({"*", 22})

  ui:add("<scene>bg_2", draw.box(frame, {fill = draw.vertical("#8fd0ff", "#dff3ff"), radius = 18}))
  local pictures = {}
  for i, emoji in ipairs(PICTURES) do
    pictures[i] = draw.group({
      draw.glow(105, "white"):at(frame),
      draw.emoji(emoji[1], 104):at(frame.cx, frame.cy + 18),
      draw.emoji(emoji[2], 60):rotated(10):at(frame.cx - 92, frame.cy - 48),
      draw.emoji(emoji[3], 60):rotated(-10):at(frame.cx + 92, frame.cy - 48),
    }):named("page" .. i)
  end
  ui:add("<_scene>guideImage", pictures, {scene = "Picture"})

  ui:layer("<layer>guide", text)
  ui:text("<text>Taptoheart", hint, "guideTapHearts", style.note)
  local back, number, forward = footer:columns({170, "*", 170})
  ui:button("<btn>pre", back, {color = "blue", text = "guideBack"})
  ui:text("<text>pagenumber", number, style.heading)
  ui:button("<btn>next", forward, {color = "green", text = "guideNext"})
end)

spr:animation("Heart_ani", {time = 900}, function(timeline)
  timeline:add(draw.emoji("💖", 18):animated(motion.pulse(1.15, 900)), {at = {0, -4}})
  timeline:script("<bound>", "<bound>", around(0, 0, 64, 40))
end)
-- Its origin is put inside the heart's button, and the hand has to stay clear of the heart.
spr:animation("touch", draw.emoji("👇", 30):at(11, 25):animated(motion.bob(5, 700)))
spr:animation("heart_in", draw.emoji("💖", 30):animated(motion.grow(0.6, 500)))
spr:animation("heart_bling", effect.burst {radius = 36, count = 8, time = 400})
