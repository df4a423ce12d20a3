local say, await = Coach.say, Coach.await

-- This answer to SlotEquip marks the guide as done.
local ITEM_EQUIPPED = 9
local ENHANCE_FEATURE = 7
local SPOT = {
  machine = {240, 44, iris = "short"},
  normalBox = {141, 117, iris = "button"},
  closePrize = {220, 132},
  item = {379, 283, iris = "item"},
  equip = {540, 132},
  slot = {110, 285, iris = "item"},
}

local function openBox()
  say("lucky_guide_intro")
  local machineButton = Zq.IS_LOCAL_ENABLE_ID(ENHANCE_FEATURE) and "<btn>Luckyitem" or "<btn>Luckyitem_off"
  await(SPOT.machine, machineButton, Zq.LUCKYITEM_GOTCHA_POPUP)
  Coach.pause(1)
  say("lucky_guide_box")
  local opened = Coach.onCallback("EndLuckyEffect")
  await(SPOT.normalBox, "<btn>gacha_Nomal", Zq.LUCKYITEM_GOTCHA_NORMAL_CLICK)
  Coach.waitUntil(opened, 60)
  return opened()
end

local function equip()
  say("lucky_guide_equip")
  -- If the item that the player picks is worn already, the button takes it off.
  repeat
    local takenOff = Coach.onCallback("SlotEquip")
    await(SPOT.item, "luckyitem", Zq.LUCKYITEM_SLOT_CLICK)
    await(SPOT.equip, "<btn>ok", Zq.LUCKYITEM_EQUIP)
    Coach.waitUntil(takenOff, 0.5)
  until not takenOff()

  local equipped = Coach.onCallback("SlotEquip", ITEM_EQUIPPED)
  await(SPOT.slot, "<btn>slot", function() return Zq.LUCKYITEM_SLOT_EQUIP() == 1 end)
  Coach.waitUntil(equipped, 10)
  say("lucky_guide_done")
end

if openBox() then
  await(SPOT.closePrize, "<btn>ok", Zq.LUCKYITEM_INFO_POP_CLOSE)
  equip()
end
Coach.finished = true
