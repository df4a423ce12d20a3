-- The speech bubbles over pieces and squares, with the tip of the lower tail at the origin; the game shows one of the
-- two tails. They are large because the board is shown at two thirds of its size. The numbers are those of
-- src/board/bubbles.h.
require "kit"

local happy, alarming = "#e2ffe6", "#ffe3dc"
local BUBBLES = {
  {8, "ThrowAgain", "🎲", happy},
  {9, "NoMoney", "💸"},
  {10, "Building", "🔨"},
  {11, "PlanningEscape", "🗝"},
  {12, "ChoosingHost", "🏆"},
  {13, "ChoosingDestination", "🧭"},
  {14, "PlayingBonusGame", "🎰"},
  {15, "ConsideringTakeover", "🤔"},
  {16, "RaisingMoney", "😰"},
  {18, "StillStuck", "😩"},
  {19, "EscapedByCard", "🗝", happy},
  {20, "LeavingIsland", "👋", happy},
  {22, "ChoosingExchange", "🔄"},
  {23, "ChoosingTarget", "🎯"},
  {24, "Blackout", "🔌", alarming},
  {25, "Epidemic", "🤒", alarming},
  {26, "Shielded", "🛡", happy},
  {27, "AngelPaysToll", "👼", happy},
  {28, "AngelGuards", "👼", happy},
  {29, "TollHalved", "✂", happy},
  {32, "ChoosingFreeBuild", "🏗"},
  {34, "Sandstorm", "🌪", alarming},
  {35, "PowerBack", "💡", happy},
  {36, "StormOver", "🌤", happy},
  {37, "Cured", "💊", happy},
  {39, "ChoosingGift", "🎁"},
  -- A banner says what these are about, and up to six squares show one.
  {40, "LineThreat", "🚨", alarming, true},
  {41, "TripleThreat", "🚨", alarming, true},
  {42, "TourismThreat", "🚨", alarming, true},
  {43, "NoCityToAttack", "🤷"},
  {44, "NoCityToExchange", "🤷"},
  {45, "NoCityToGive", "🤷"},
  {48, "NoCityToBuildOn", "🚧"},
  {51, "NoMoneyToBet", "💸"},
  {52, "NoMoneyToTravel", "💸"},
}

local spr = file "alarm"
for _, bubble in ipairs(BUBBLES) do
  local number, name, icon, tint, isMute = unpack(bubble)
  local box = isMute and rect(-30, 12, 60, 54) or rect(-140, 12, 280, 54)
  local iconPlace, textPlace = box:inset(11, 6):columns({38, "*"}, 3)
  spr:layout(name, {bound = box, index = number}, function(ui)
    ui:script("Readable", "", box)
    ui:add("<scene>resize", look.bubble(box, nil, tint))
    if not isMute then ui:text("<text>body", textPlace, "bubble" .. name, style.body {size = 20}) end
    ui:add("<scene>tail", look.bubbleTail(box, "b", tint or "white"):scaled(1.5):moved(0, -0.5))
    ui:add("<scene>upperTail", look.bubbleTail(box, "t", tint or "white"):scaled(1.5):moved(0, 0.5))
    ui:layer("<layer>icon", iconPlace)
    ui:add("<_scene>indicator", draw.emoji(icon, 34):animated(motion.sway(9, 900)), {at = iconPlace})
  end)
end
