local say, show, await = Coach.say, Coach.show, Coach.await

local ENCHANT_TAB = 2
-- As many as ENCHANT_ANI shows.
local MATERIALS = 5

local function pickMaterial(wanted)
  local picked = false
  function EnchantCardClick(row)
    if row ~= wanted or picked then return end
    picked = true
    Zq.ENCHANT_MATERIAL_SELECT(row)
  end
  Coach.pointUntil(Spots["material" .. wanted], function() return picked end)
end

show(Spots.enchantTab, "enchant_guide_intro")
await(Spots.enchantTab, "<btn>Cardenchant", function() Zq.INVEN_UPTATE_STATE(ENCHANT_TAB) end)
show(Spots.sampleCard, "enchant_guide_target")
await(Spots.sampleCard, "<btn>bg", Zq.ENCHANT_CARD_SELECT)
show(Spots.chooseMaterials, "enchant_guide_materials")
await(Spots.chooseMaterials, "<btn>cardselect", Zq.ENCHANT_MATERIAL_SELECT_POP)
for row = 0, MATERIALS - 1 do pickMaterial(row) end
await(Spots.materialsDone, "<btn>ok", Zq.ENCHANT_MATERIAL_SELECT_POP_OK_CLICK)
show(Spots.enchant, "enchant_guide_go")

local finaleTicks
function CardEnchantEnd(ticks) finaleTicks = ticks end
await(Spots.enchant, "<btn>enchant", Zq.ENCHANT_ANI)
Coach.waitUntil(function() return finaleTicks end, 20)
Zq.DELAY(finaleTicks or 0)
Coach.pause(1)

say("enchant_guide_done")
Zq.SEND_ENCHANT_RESULT()
Coach.finished = true
