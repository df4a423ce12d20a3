-- Card packs: closed, bursting open, and the page on which their cards appear.
require "kit"
local card = require "kit.collection.card"
local spr = file "lobby_cardbuy"

local PACK = around(0, 0, 190, 260)
local CENTRE = around(400, 255, PACK.w, PACK.h)
local SEAM = 26

-- A foil wrapper with crimped ends, around the origin.
local function wrapper(tint, emblem)
  local parts = {
    draw.box(PACK, {fill = draw.horizontal(color.darken(tint, 0.15), color.lighten(tint, 0.35), tint,
      color.darken(tint, 0.25)), stroke = color.darken(tint, 0.45), width = 2, radius = 12}),
    look.rays(92):faded(0.8):at(0, 22),
  }
  for _, side in ipairs({"t", "b"}) do
    local seam = PACK:inset(2):place(side, nil, SEAM)
    parts[#parts + 1] = draw.box(seam, {fill = color.darken(tint, 0.25), radius = 10})
    for _, crimp in ipairs({seam:inset(10, 5):columns(16, 8)}) do
      parts[#parts + 1] = draw.box(crimp, {fill = color.alpha("white", 0.35), radius = 1.5})
    end
  end
  for _, lean in ipairs({-1, 1, 0}) do
    parts[#parts + 1] = card.cover(color.darken(tint, 0.1), " "):scaled(0.48):rotated(-16 * lean):at(30 * lean, lean == 0 and 28 or 22)
  end
  parts[#parts + 1] = draw.emoji(emblem, 54):at(0, 28)
  return draw.group(parts):flat()
end

local function pack(closedName, openingName, foil, tint, caption)
  local band = PACK:place("b", 156, 40, 0, SEAM + 14)
  local art = draw.group({foil, look.pill(band), draw.label(caption, band:inset(8, 2), style.light {size = 24})})

  spr:layout(closedName, {bound = screen}, function(ui)
    ui:add(look.veil())
    ui:add(effect.shine(230, tint), {at = CENTRE})
    ui:button("<btn>open", CENTRE, {art = art:at(CENTRE)})
    ui:text("<text>hint", around(400, 80, 400, 36), "packTap", style.light {size = 24})
  end)

  spr:animation(openingName, function(fx)
    fx:add(look.veil())
    fx:add(art, {at = CENTRE, motion = motion.shake(7, 500) .. (motion.grow(1.4, 220) + motion.fadeOut(220))})
    fx:add(draw.glow(260, "white"), {at = CENTRE, delay = 450, motion = motion.pop(150) .. motion.fadeOut(400)})
    fx:add(effect.burst {count = 20, radius = 260, time = 550}, {at = CENTRE, delay = 500})
  end)
end

local FOILS = {
  normal = wrapper("blue", "🎲"), rare = wrapper("purple", "👑"), lucky = wrapper("green", "🍀"), gift = wrapper("pink", "🎁"),
}
pack("BtnCard_gift", "CardBuy_gift", FOILS.gift, "pink", "packGift")
pack("BtnLuckyCard_1", "LuckyCardBuy_1", FOILS.lucky, "gold", "item50021")
for _, count in ipairs({1, 3, 5, 10, 20, 30}) do
  local caption = count == 1 and "packCard" or {"packCards", count}
  if count ~= 3 then pack("BtnCard_" .. count, "CardBuy_" .. count, FOILS.normal, "cyan", caption) end
  pack("BtnCard_" .. count .. "Rare", "CardBuy_" .. count .. "Rare", FOILS.rare, "gold", caption)
  spr:animation("AniCard_" .. count .. "Rare", function(fx)
    for i = 1, 6 do
      fx:add(effect.sparkle(44, 600), {at = {PACK.w * (i % 2), PACK.h * effect.scatter(i, count)}, delay = 200 * i})
    end
  end)
end

spr:layout("BaseBound", {bound = screen}, function() end)

spr:animation("CardBuy_Result", function(fx)
  fx:add(draw.box(card.face, {fill = "white", radius = card.radius})
    :animated(motion.pop(150) .. motion.fadeOut(300)))
  fx:add(effect.burst {count = 10, radius = 150, time = 500}, {at = card.face, delay = 120})
end)

spr:animation("CardBuy_ResultGood_Loop", draw.box(card.face:inset(-4),
  {fill = "clear", stroke = "#fff3a8", width = 4, radius = card.radius + 4}):glowing("gold"):animated(motion.blink(0.4, 1200)))

for _, name in ipairs({"ResultUI_5", "ResultUI_10"}) do
  spr:layout(name, {bound = screen}, function(ui)
    local turn, main, collection = rect(68, 12, 666, 54):columns({190, "*", 190}, 24)
    local title = around(400, name == "ResultUI_5" and 404 or 448, 340, 48)
    ui:add(look.veil())
    ui:add(look.ribbon(title, "orange"))
    ui:text("<text>title", title:moved(0, 4), "packTitle", style.on("orange", 25))
    ui:text("<text>Receive", name == "ResultUI_5" and around(400, 100, 500, 24) or around(400, 411, 500, 18), "packHint",
      style.light {size = 14})
    ui:button("<btn>Close", screen:place("tr", 42, 42, 14, 14), {color = "red", icon = "close"})
    ui:button("<btn>cardback", turn, {color = "blue", text = "packShowBacks"})
    ui:button("<btn>cardfront", turn, {color = "blue", text = "packShowFronts"})
    ui:button("<btn>Receive", main, {color = "green", text = "packReceive"})
    ui:button("<btn>cardnext", rect(main.x, main.y, collection.right - main.x, main.h), {color = "green", text = "packNext"})
    ui:button("<btn>Cardinven", collection, {color = "purple", text = "packCollection"})
  end)
end
