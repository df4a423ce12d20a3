-- Every sound effect. The announcer's calls under voice/ are little jingles: good news rises in a major key, bad news
-- falls, a takeover among others is a bare fifth, and the space board's variants wobble. Knocks lie above the melodies.
local synth = require("kit.synth")

-- The loudness of what happens in passing, and of a knock.
local ASIDE, KNOCK = -17, -22

local function effect(name, step, lines) synth.effect("Sound/" .. name, step, lines) end
local function fx(name, step, lines) effect("GameFx/" .. name, step, lines) end
local function voice(name, step, lines) effect("voice/" .. name .. ".mp3", step, lines) end

-- Buttons
effect("BtnClick.wav", 0.06, { { "blip", "E5>B5" }, { "wood", "E6", 0.3 }, loudness = -23 })
effect("BtnOver.wav", 0.08, { { "blip", "A5>D5" }, loudness = -23 })

-- The board
effect("GameStart.wav", 0.09, { { "horn", "G4 C5 E5 G5:2 E5 C5+E5+G5:6" }, { "bell", "-:6 C6", 0.6 } })
fx("piece_move.wav", 0.07, { { "wood", "G6" }, loudness = KNOCK })
fx("PieceMoveSlow.wav", 0.1, { { "blip", "G5>E6", 0.6 }, { "wood", "C6" }, loudness = KNOCK })
fx("PieceMoveFast.wav", 0.05, { { "blip", "C6>A6", 0.6 }, { "wood", "G6" }, loudness = KNOCK })
fx("takeover_confirm.wav", 0.08, { { "wood", "C4 C4" }, { "coin", "-:2 B5 E6:3" } })
fx("PopupOpenBankrupt.wav", 0.18, { { "keys", "A4+C5+E5 Ab4+B4+Eb5 G4+Bb4+D5:3" } })
fx("arrive_other1.wav", 0.1, { { "marimba", "D5 A5" }, loudness = ASIDE })
fx("double_island.mp3", 0.1, { { "flute", "C5>C6:3 C6>G4:4" }, { "wood", "-:7 C4" } })
fx("cointhrow.wav", 0.05, { { "coin", "E6" }, { "blip", "C5>C7:6", 0.6 }, loudness = -20 })
fx("coinbounce.wav", 0.05, { { "coin", "G6:3 G6:2 G6 G6" }, loudness = ASIDE })
fx("structure.wav", 0.11, { { "wood", "A6 A6", 0.5 }, { "marimba", "-:3 C6+E6" }, loudness = ASIDE })
fx("landmark.wav", 0.11, { { "wood", "A6 A6", 0.5 }, { "horn", "-:3 G4 C5 E5 C5+E5+G5:5" }, { "bell", "-:6 C6 E6 G6", 0.5 } })
fx("salary.wav", 0.06, { { "coin", "G5 C6 E6 G6:2 E6 G6 C7:3" }, { "marimba", "C5:4 G5+C6:6", 0.6 }, loudness = ASIDE })
fx("island.wav", 0.13, { { "marimba", "A5 F5 D5:2 F5 D5 A4:3" }, loudness = ASIDE })
fx("victory.wav", 0.1, { { "horn", "C5 C5 C5 E5:2 D5 E5 C5+E5+G5:6" }, { "bell", "-:7 G5 C6 E6 G6", 0.5 } })

-- The collection
fx("cardenchant6.wav", 0.055, { { "bell", "C5 D5 E5 G5 A5 C6 D6 E6+G6:4" } })
fx("cardcompose_roll.wav", 0.05, { { "wood", "A6 E7" }, loudness = KNOCK })
fx("macau_arrive.wav", 0.075, { { "marimba", "C5 E5 G5 C6 D5 F5 A5 D6 E5 G5 B5 E6 D6 A5 F5 D5" }, loop = 16, loudness = -17 })

-- The guide's six hearts climb a scale.
for heart, note in ipairs({ "C6", "D6", "E6", "F6", "G6", "A6" }) do
  voice("startguide" .. heart + 1, 0.07, { { "coin", "G5 " .. note .. ":3" }, loudness = ASIDE })
end

-- Rooms
voice("LobbyIn_A01", 0.11, { { "bell", "E5 G5 C6:3" } })
voice("LobbyIn_A02", 0.11, { { "bell", "F5 C6 A5:3" } })
for take, notes in ipairs({ "G5 E5:2", "C5 F5 A5:2", "E5 D5 G5:2", "A5 E5 C6:2" }) do
  voice("User_In_A0" .. take, 0.12, { { "keys", notes }, loudness = ASIDE })
end
voice("PlayStart_A03", 0.16, { { "marimba", "C5 - C5 - C5 - C6+G5:3" } })
voice("GameStart", 0.1, { { "horn", "C5 C5 C5 F5:2 A5:2 F5+A5+C6:5" } })

-- A place in the play order is counted out in chimes.
for place, notes in ipairs({ "C6+E6:2", "G5 C6:2", "E5 G5 B5:2", "C5 E5 G5 A5:2" }) do
  voice("User_Set_A0" .. place, 0.15, { { "bell", notes } })
end

-- Turns and the end of a game
voice("MyTurn_A01", 0.09, { { "bell", "G5 C6 E6:3" }, { "marimba", "C4", 0.6 } })
voice("LimiteTime_A01", 0.14, { { "wood", "A5 E5 A5 E5" }, { "bell", "-:4 A5+Eb6:3", 0.6 } })
voice("LimiteTurn_A01", 0.13, { { "horn", "E5 - E5 - A4+E5:4" } })
voice("Mission_Success_A01", 0.08, { { "bell", "D5 F#5 A5 D6:2 A5 D6+F#6:4" } })
voice("GameWin_A02", 0.11, {
  { "horn", "C5 E5 G5 C6:3 A5:2 B5:2 E5+G5+C6:8" }, { "bass", "C3:6 F3:2 G3:2 C3:8" }, { "bell", "-:10 C6 E6 G6 C7", 0.4 },
})
voice("GameLose_A04", 0.2, { { "keys", "E5 D5 C5 B4 A4+E4+C4:5" } })
voice("Bankrup_A01", 0.24, { { "horn", "Bb4 A4 Ab4 G4>F#4:3" } })
voice("Bankrup_A02", 0.13, { { "flute", "A5>A3:6" }, { "bass", "-:6 A2:3" } })
voice("Bankrup_A03", 0.15, { { "pluck", "G5 Eb5 C5 G4 C4+Eb4:4" } })

-- Money
voice("GetToll2_A03", 0.06, { { "coin", "B5 E6:2 B5 G#6:3" } })
voice("GetToll2_A04", 0.06, { { "coin", "C6 E6 G6 E6 A6:3" } })
voice("GetToll2_A06", 0.055, { { "coin", "C6 G6 E6 A6 F6 B6 G6 C7 E6 G6 C7:3" }, { "horn", "G4:4 C5+E5+G5:9", 0.5 } })
voice("Toll2_A03", 0.08, { { "coin", "E6 C6 A5 F5" }, { "keys", "-:4 D4+F4:4", 0.7 } })
voice("TakeOver1_A01", 0.1, { { "horn", "D4 G4:2 B4 G4+D5:4" } })
voice("TakeOver1_A02", 0.1, { { "horn", "E5 C5 A4:2 E4+A4+C5:4" } })
voice("TakeOver2_A01", 0.14, { { "horn", "G4 D5:2 G4+D5:4" } })
voice("WorldTour_A01", 0.14, { { "bell", "F5 A5 C6 F6:2" }, { "flute", "-:2 F4>F5:5", 0.4 } })

-- Chance cards
voice("ChanceCard_A02", 0.05, { { "shaker", "C5 C5" }, { "bell", "-:2 D5 E5 F#5 G#5 Bb5 C6 D6:3" } })
voice("ChanceCardAtt_A01", 0.09, { { "horn", "E4 E4 G4 Bb4+E4:4" }, { "bass", "-:3 E3>E2:4" } })
voice("ChanceCardDef_A03", 0.08, { { "coin", "A5+E6:2" }, { "flute", "- E5 A5 C#6:4", 0.7 } })
voice("ChanceCardGet_A01", 0.08, { { "pluck", "G4 D5 G5 B5:3" } })
voice("ChanceCardUsePop_A01", 0.12, { { "marimba", "E5 E5 F#5>A5:2" } })
voice("ChanceCardWantCity_A01", 0.1, { { "marimba", "C5 G5 E5 A5:2" } })
voice("ChanceCardEscapeIsland", 0.08, { { "flute", "G4>G5:3 E5 G5 C6:4" } })

-- The space board
voice("space_ChanceCardAtt_A01", 0.1, { { "cosmic", "E6>E4 E6>E4 E6>E3:3" } })
voice("space_ChanceCardWantCity_A01", 0.1, { { "cosmic", "D5 A5 F#5 B5:2" } })
voice("space_TakeOver1_A01", 0.1, { { "cosmic", "D4 A4 D5>A5:4" } })
voice("space_TakeOver1_A02", 0.1, { { "cosmic", "E5 C5>A4:2 E4+A4:3" } })
voice("space_TakeOver1_A03", 0.1, { { "cosmic", "G4 D4>D5:2 G4+D5:3" } })
voice("space_WorldTour_A01", 0.12, { { "cosmic", "C3>C6:6" }, { "bell", "-:6 C6+G6:2", 0.4 } })
