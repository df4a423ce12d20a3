-- The popups that explain cards, dice, enchanting and composing, and the sections of their pages.
require "kit"
local card = require "kit.collection.card"
local catalogue = require "world.catalogue"
local spr = file "lobby_pop"

local PAGE_WIDTH, NOTE_HEIGHT = 620, 74

local function popup(name, title, tabs)
  spr:popup(name, {w = 680, h = 440, title = title, close = "<btn>close"}, function(ui, body)
    if tabs then
      local bar
      bar, body = body:moved(0, 4):rows({40, "*"}, 8)
      local first, second = bar:place("c", 420):columns(2, 10)
      ui:tab("<btn>chacard", first, {text = tabs[1]})
      ui:tab("<btn>dice", second, {text = tabs[2]})
    end
    ui:layer("<layer>body", body:place("c", PAGE_WIDTH + 10))
  end)
end

popup("character_i_toggle", "helpCollection", {"helpCardsTab", "helpDiceTab"})
popup("enchant_i_toggle", "helpEnchantTitle")
popup("enchant_i_toggle_2", "helpEnchantTitle", {"cardTabEnchant@help", "helpClassTab"})
popup("compose_i_toggle", "helpComposeTitle")

local PAIR = draw.group({card.cover(color.grades[2], "A"):rotated(10):at(-50, 0), card.cover(color.grades[2], "A"):rotated(-10):at(50, 0)})
  :scaled(0.2):flat()

-- Each note is {emoji or art, string id}.
local function notes(name, entries)
  local page = rect(0, 0, PAGE_WIDTH, NOTE_HEIGHT * #entries)
  spr:layout(name, {bound = page}, function(ui)
    for i, row in ipairs({page:rows(#entries)}) do
      local icon, text = row:inset(12, 8):columns({50, "*"}, 12)
      local picture = type(entries[i][1]) == "string" and draw.emoji(entries[i][1], 44) or entries[i][1]
      ui:add({look.well(row:inset(0, 3)), draw.group({picture}):at(icon)})
      ui:text("<text>note" .. i, text, entries[i][2], style.body {align = "l"})
    end
  end)
end

local INTRO = rect(0, 0, PAGE_WIDTH, 132)
spr:layout("character_i_info", {bound = INTRO}, function(ui)
  local text, ladder = INTRO:rows({30, "*"})
  ui:text("<text>grades", text, "helpGrades", style.body)
  for number, cell in ipairs({ladder:inset(110, 2, 110, 10):columns(#catalogue.grades, 10)}) do
    ui:add(look.card(card.within(cell), number - 1, catalogue.characters[1].emoji))
  end
end)

notes("character_i_info_1", {{"💜", "helpGradeAPlus"}})
notes("character_i_info_2", {{"👑", "helpGradeS"}})
notes("character_i_info_3", {{"🦄", "helpComposeOnly"}})
notes("character_i_info_4", {{"📊", "helpBestForms"}})
notes("character_i_dice", {{"🎲", "helpDiceAdd"}, {"🔨", "helpDiceUpgrade"}, {"🎯", "helpDiceControl"}, {"💰", "helpDicePrice"}})
notes("Enchant_i_info_1", {{"✨", "helpEnchantFeed"}, {"🐹", "helpEnchantCoach"}})
notes("Enchant_i_info_2", {{"✨", "helpEnchantFeed"}, {"🐹", "helpEnchantCoach"}, {"🔝", "helpEnchantOthers"}})
notes("Enchant_i_reward", {{"🎁", "helpEnchantReward"}})
notes("ClassEnchant_i_info", {{PAIR, "helpClassPair"}, {"🚀", "helpClassResult"}, {"💰", "helpClassPrice"}})
notes("compose_i_info",
  {{"🧩", "helpComposeMix"}, {"📈", "helpComposeOdds"}, {"🍀", "helpComposeLucky"}, {"🦄", "helpComposeOnly"}})

local ROW = rect(0, 0, PAGE_WIDTH, 192)
spr:layout("character_i_card", {bound = ROW}, function(ui)
  local picture, facts = ROW:inset(12):columns({128, "*"}, 14)
  local title, text, abilities = facts:rows({26, 24, "*"}, 2)
  ui:add(look.tile(ROW:inset(1, 3)))
  ui:layer("<layer>card", card.within(picture))
  ui:text("<text>InfoTitle", title, style.heading {align = "l"})
  ui:text("<text>InfoText", text, style.note {size = 15, align = "l"})
  card.abilities(ui, abilities, {columns = 2})
end)
