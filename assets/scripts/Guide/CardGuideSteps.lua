local say, await = Coach.say, Coach.await

local ENCHANT_TAB = 2
-- As many as ENCHANT_ANI shows.
local MATERIALS = 5
local SPOT = {
  tab = {77, 306, iris = "tab"},
  sample = {303, 107, iris = "card"},
  choose = {626, 219, iris = "wide"},
  confirm = {664, 96, iris = "button"},
  enchant = {626, 219, iris = "wide"},
}

local function materialSpot(row) return {100 + 119 * row, 221, iris = "card"} end

local function pickMaterial(wanted)
  local picked = false
  function EnchantCardClick(row)
    if row ~= wanted or picked then return end
    picked = true
    Zq.ENCHANT_MATERIAL_SELECT(row)
  end
  Coach.pointUntil(materialSpot(wanted), function() return picked end)
end

say("enchant_guide_intro")
await(SPOT.tab, "<btn>Cardenchant", function() Zq.INVEN_UPTATE_STATE(ENCHANT_TAB) end)
say("enchant_guide_target")
await(SPOT.sample, "<btn>bg", Zq.ENCHANT_CARD_SELECT)
say("enchant_guide_materials")
await(SPOT.choose, "<btn>cardselect", Zq.ENCHANT_MATERIAL_SELECT_POP)
for row = 0, MATERIALS - 1 do pickMaterial(row) end
await(SPOT.confirm, "<btn>ok", Zq.ENCHANT_MATERIAL_SELECT_POP_OK_CLICK)
say("enchant_guide_go")

local finaleTicks
function CardEnchantEnd(ticks) finaleTicks = ticks end
await(SPOT.enchant, "<btn>enchant", Zq.ENCHANT_ANI)
Coach.waitUntil(function() return finaleTicks end, 20)
Zq.DELAY(finaleTicks or 0)
Coach.pause(1)

say("enchant_guide_done")
Zq.SEND_ENCHANT_RESULT()
Coach.finished = true
