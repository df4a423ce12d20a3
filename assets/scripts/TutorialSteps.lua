-- Three rounds against the coach, with loaded dice, and a fourth in which he goes bankrupt.
local say, show, pause, onCallback = Coach.say, Coach.show, Coach.pause, Coach.onCallback

local ME, COACH = 0, 1
local START, FERNLEY, NORDVIK, SQUARES = Spots.start.square, Spots.fernley.square, Spots.nordvik.square, 32
local FESTIVALS = {FERNLEY, 22, 29}
local VILLA, BUILDING, HOTEL = 1, 2, 3
local TOLL = 2
local GO_TO_START = 8
-- The player pays a toll, takes Fernley over at twice its price and builds in Nordvik. The coach can just afford Fernley.
local LESSONS = 4 * Zq.BUILD_PRICE(FERNLEY, BUILDING) + Zq.BUILD_PRICE(NORDVIK, HOTEL)
local CASH, COACH_CASH = math.max(Zq.STARTING_MONEY(), LESSONS), Zq.BUILD_PRICE(FERNLEY, BUILDING) + 10
local TURNS, SECONDS_LEFT = 29, 1500
local ARRIVED = 6
local BUILD_BIT, TAKE_OVER_BIT = 2, 7

local position = {[ME] = START, [COACH] = START}
local coachsCities = {}

-- Gives a test for the player's answer. CHECK_ACT would not do: a tap on the player's panel overwrites it.
local function onActionBit(bit)
  Zq.SET_ACTION(2 ^ bit)
  return function() return Zq.CHECK_ACTION(bit) == 1 end
end

-- Opens a popup or shows a button, and points at the spot until the player has answered.
local function ask(open, seconds, spot, answered)
  open()
  Coach.waitUntil(answered, seconds)
  Coach.pointUntil(spot, answered)
end

local function arrive(seat, square, move)
  Zq.ACT_OK()
  move()
  Coach.waitUntil(function() return Zq.CHECK_ACT(ARRIVED) == 1 end, 10)
  position[seat] = square
  pause(0.5)
end

-- `explain` is called once the player's button is there to be spoken of.
local function takeTurn(seat, first, second, explain)
  Zq.TURN_CHANGED(seat, SECONDS_LEFT, TURNS - Zq.TURN_STATE(seat))
  Zq.END_TURN(seat)
  if seat == ME then
    local function offerDice()
      Zq.ENABLE_DICE(1, 0)
      if explain then explain() end
    end
    local spot = Zq.TURN_STATE(ME) == 1 and Spots.firstRoll or Spots.roll
    ask(offerDice, explain and 0 or 0.7, spot, onCallback("DiceCheck"))
  else
    pause(0.8)
  end
  Zq.SET_DICE(0, first, second, seat)
  pause(2)
  local square = (position[seat] + first + second) % SQUARES
  arrive(seat, square, function() Zq.PLAYER_MOVE(seat, square) end)
end

local function coachBuys(level)
  Zq.STRUCT_ASK(COACH, position[COACH], level)
  coachsCities[position[COACH]] = true
  pause(1.8)
end

local function offerToBuild(square)
  ask(function() Zq.STRUCT_ASK(ME, square, 0) end, 0.8, Spots.buy, onActionBit(BUILD_BIT))
  pause(2)
end

local function opening()
  Zq.SET_USER_MONEY(ME, CASH)
  Zq.SET_USER_MONEY(COACH, CASH)
  Zq.SET_ROUND_COUNT(ME, 0)
  pause(1)
  say("tut_welcome", "tut_order")
  Zq.DECISION_PLAY()
  pause(3.2)
end

-- MONEY_STATE charges what a city's buildings cost, not its toll. In Fernley, with a building and a festival, the two
-- are equal, so the player pays what the square says. A purchase would end the festival, which therefore comes second.
local function payingAToll()
  Zq.SET_USER_MONEY(COACH, COACH_CASH)
  say("tut_watch")
  takeTurn(COACH, 1, 2)
  coachBuys(BUILDING)
  show(Spots.fernley, "tut_coach_bought")
  Zq.FESTIVAL(unpack(FESTIVALS))
  pause(3)
  show(Spots.fernley, "tut_festival")
  takeTurn(ME, 2, 1, function() show(Spots.firstRoll, "tut_roll") end)
  show(Spots.fernley, "tut_toll")
  Zq.MONEY_STATE(ME, FERNLEY, TOLL, COACH)
  pause(2.5)
end

local function takingOver()
  show(Spots.fernley, "tut_take_over")
  ask(function() Zq.TAKE_OVER_ASK(ME) end, 1.6, Spots.takeOver, onActionBit(TAKE_OVER_BIT))
  Zq.TAKE_OVER_OK(ME, 0)
  coachsCities[FERNLEY] = nil
  pause(3)
  show(Spots.fernley, "tut_taken")
end

local function buying()
  takeTurn(COACH, 1, 2)
  coachBuys(VILLA)
  takeTurn(ME, 4, 6, function()
    show(Spots.timer, "tut_timer")
    say("tut_again")
  end)
  show(Spots.nordvik, "tut_buy")
  offerToBuild(NORDVIK)
  show(Spots.mossby, "tut_bought")
end

local function chanceCard()
  takeTurn(COACH, 3, 1)
  show(Spots.azul, "tut_spending")
  coachBuys(BUILDING)
  takeTurn(ME, 3, 5)
  show(Spots.chance, "tut_chance")
  ask(function() Zq.SET_CCARD(0, GO_TO_START, ME) end, 1, Spots.chanceCard, onCallback("ChanceCardInfo"))
  arrive(ME, START, function() Zq.RETURN_CCARD(ME, GO_TO_START, 0) end)
  pause(1.5)
  show(Spots.start, "tut_salary")
  show(Spots.nordvik, "tut_build")
  offerToBuild(NORDVIK)
  show(Spots.nordvik, "tut_built")
end

local function celebrate()
  local file, id = "GameEffectEnd.vxspr", 2
  Zq.ANI_LOAD(file)
  Zq.ANI_PLAY(file, "Fireworks", 1, 0, 0, id)
  Coach.mark("victory", 0, 400, 240)
  Zq.SOUND_EFFECT_FILENAME__PLAY("Sound/voice/GameWin_A02.mp3")
  pause(3.8)
  Zq.ANI_STOP(id)
end

local function winning()
  takeTurn(COACH, 2, 1)
  Zq.MONEY_STATE(COACH, NORDVIK, TOLL, ME)
  pause(2)
  Zq.BANKRUPTCY(COACH)
  for square in pairs(coachsCities) do Zq.SELECT_BUILD_CLEAR(square) end
  pause(3)
  say("tut_bankrupt")
  celebrate()
  say("tut_other_wins", "tut_richest")
  if Zq.ISREWORD() == 1 then say("tut_farewell") else show(Spots.gift, "tut_reward") end
end

opening()
payingAToll()
takingOver()
buying()
chanceCard()
winning()

-- The answer ends the tutorial. A server that stays silent must not keep the player here.
Zq.SEND_RESULT()
pause(10)
Coach.finished = true
