-- The recommendations and the dice personality test.
local advice = require "world.advice"
local catalogue = require "world.catalogue"
local tables = require "world.tables"

local function recommendation(tip, key) return { key, tip.icon, tip.subtitleId, tip.textId } end
tables.write("recommenditem1", "i32 s64 s16*2", advice.byReason, recommendation)
tables.write("recommenditem2", "i32 s64 s16*2", advice.general, recommendation)

local offers = {}
for _, dice in ipairs(catalogue.dice) do offers[dice.id] = { dice.id, dice.textId } end

tables.write("psytest_dicegroup", "i32 i32 s16 i32 s16 i32 s16 s16", advice.groups, function(group, number)
  return { number, tables.range(1, 3, function(slot) return offers[group.dice[slot]] end), group.textId }
end)
tables.write("psytest_question", "x4 i32 x4 s16*2", advice.questions, function(question, number)
  return { number, question.textId, question.picture }
end)
