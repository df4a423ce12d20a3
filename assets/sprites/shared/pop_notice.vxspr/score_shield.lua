-- The offer to buy back the weekly score of a lost game.
require "kit"

local frame = screen:place("c", 500, 310)
file "pop_notice":layout("popRpDefence", {bound = frame}, function(ui)
  local offer, details, footer = frame:inset(20, look.headerHeight + 8, 20, 18):rows({32, "*", 54}, 8)
  local shield, figures = details:columns({130, "*"}, 12)
  ui:add({look.veil(), look.frame(frame)})
  ui:text(frame:place("t", nil, look.headerHeight), "resultShieldTitle", style.title)
  ui:text(offer, "resultShieldOffer", style.body {size = 18})
  ui:add({effect.shine(70, "cyan"), draw.emoji("🛡", 84):animated(motion.pulse(1.06, 1000))}, {at = shield})

  ui:add(look.well(figures))
  local lines = {figures:inset(16, 8):rows(3)}
  for i, caption in ipairs {"resultShieldPoints", "resultShieldPrice", "resultShieldPurse"} do
    ui:text(lines[i]:place("l", 120), caption, style.key)
  end
  ui:text("<text>subNum_2", lines[1]:place("r", 160), style.value {size = 24, color = "green"})
  ui:text("<text>subNum_3", lines[2]:place("r", 160), "resultShieldBundles", style.value)
  ui:text("<text>goldvalue", lines[3]:place("r", 160), style.value)

  local decline, buy = footer:columns({180, "*"}, 14)
  ui:button("<btn>cancle", decline, {color = "blue", text = "resultShieldDecline"})
  ui:priceButton("<btn>ok", buy, {text = "resultShieldBuy", icon = "gold", price = "<_text>okCost"})
end)
