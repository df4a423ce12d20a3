local say, show, await = Coach.say, Coach.show, Coach.await

-- This answer to SlotEquip marks the guide as done.
local ITEM_EQUIPPED = 9
local ENHANCE_FEATURE = 7

local function openBox()
  show(Spots.machine, "lucky_guide_intro")
  local machineButton = Zq.IS_LOCAL_ENABLE_ID(ENHANCE_FEATURE) and "<btn>Luckyitem" or "<btn>Luckyitem_off"
  await(Spots.machine, machineButton, Zq.LUCKYITEM_GOTCHA_POPUP)
  Coach.pause(1)
  show(Spots.capsule, "lucky_guide_box")
  local opened, refused = Coach.onCallback("EndLuckyEffect"), Coach.onCallback("RequestRefused")
  await(Spots.capsule, "<btn>gacha_Nomal", Zq.LUCKYITEM_GOTCHA_NORMAL_CLICK)
  Coach.waitUntil(function() return opened() or refused() end, 60)
  return opened()
end

local function equip()
  show(Spots.firstItem, "lucky_guide_equip")
  -- If the item that the player picks is worn already, the button takes it off.
  repeat
    local takenOff = Coach.onCallback("SlotEquip")
    await(Spots.firstItem, "luckyitem", Zq.LUCKYITEM_SLOT_CLICK)
    await(Spots.equip, "<btn>ok", Zq.LUCKYITEM_EQUIP)
    Coach.waitUntil(takenOff, 0.5)
  until not takenOff()

  local equipped = Coach.onCallback("SlotEquip", ITEM_EQUIPPED)
  await(Spots.firstSlot, "<btn>slot", function() return Zq.LUCKYITEM_SLOT_EQUIP() == 1 end)
  Coach.waitUntil(equipped, 10)
  say("lucky_guide_done")
end

if openBox() then
  await(Spots.closePrize, "<btn>ok", Zq.LUCKYITEM_INFO_POP_CLOSE)
  equip()
end
Coach.finished = true
