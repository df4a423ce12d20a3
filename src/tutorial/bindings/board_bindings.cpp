// What the board tutorial does to the board, the pieces and the panels directly.
#include "base/random.h"
#include "board/object_block.h"
#include "board/object_board.h"
#include "board/pieces/object_player.h"
#include "game/popups/char_info_pop_up.h"
#include "game/scene_game.h"
#include "game/ui_hud.h"
#include "script/script_system.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "tutorial/bindings/game_library.h"
#include "tutorial/tutorial_server.h"
#include "widgets/gauge.h"
#include "widgets/popup_x.h"
#include "widgets/sprite_act.h"

namespace quenza::bindings {
namespace {

constexpr int kNextTickMs = 1;

// Calls a board command with the delay first, a null second argument and then the command's own
// arguments. Without a board the call is dropped, so a script may issue it outside a game.
template <class Command, class... Args>
void tellBoard(Command command, int delay, Args... arguments) {
  if (CObjectBoard* shown = inGame().getObjectBoard()) (shown->*command)(delay, nullptr, arguments...);
}

void LuaBlockFocus(int delay, int square, int durationMs, int percent) {
  tellBoard(&CObjectBoard::BOARD_BLOCK_FOCUS, delay, square, durationMs, percent);
}

void LuaDefaultFocus(int delay) { tellBoard(&CObjectBoard::BOARD_DEFAULT_FOCUS, delay); }
void LuaStopTimer() { tellBoard(&CObjectBoard::BOARD_STOP_TIMER, 0); }

void LuaChanceCardOpen(int delay, int card, int seat) {
  // Replaces the whole record, so a field not named here goes back to its default. It is filled in
  // before the board is told to open the card.
  scriptSystem().server().GetChanceCardInfo() = {.seat = seat, .card = card, .underWay = true};
  scriptSystem().setPopupHold(false);
  // The first flag is true when the card belongs to a seat other than the local player's.
  tellBoard(&CObjectBoard::BOARD_POP_CHANCECARD_OPEN, delay, card, seat != kMySeat, false);
}

void LuaForceMove(int seat, int square) {
  CObjectPlayer* piece = inGame().getObjectPlayer(seat);
  // Both the piece and the target square must exist. Otherwise nothing changes, not even the
  // synced position.
  if (!piece || !inGame().getObjectBlock(square)) return;
  // The synced position takes the target at once, while the flight is requested with a delay of
  // kNextTickMs.
  piece->m_syncPos = square;
  piece->PLAYER_FORCEMOVE(kNextTickMs, nullptr, square, CObjectPlayer::kFly);
}

void LuaForceDelete(int seat) {
  if (CObjectPlayer* piece = inGame().getObjectPlayer(seat)) piece->PLAYER_BANKRUPT_END(0, nullptr);
}

void LuaSetRoundCount(int seat, int laps) {
  if (CObjectPlayer* piece = inGame().getObjectPlayer(seat)) piece->m_roundCount = laps;
}

void LuaBlockEffectOdd(int square, bool on) {
  if (CObjectBlock* block = inGame().getObjectBlock(square)) block->BLOCK_EFFECT_ODD_EVEN(kNextTickMs, nullptr, on);
}

void LuaEnableDice(bool on, Flag gated) {
  tellBoard(on ? &CObjectBoard::BOARD_VISIBLE_DICE_BTN : &CObjectBoard::BOARD_INVISIBLE_DICE_BTN, 0);
  // A gated call only sets the flag. An ungated one leaves it as it was and does not clear it.
  if (gated) scriptSystem().setDiceFlag(true);
}

void LuaExceptNumberDiceThrow(int total) {
  CObjectBoard* shown = inGame().getObjectBoard();
  if (!shown) return;
  CObjectBoard::DiceFaces faces{};
  // Rolls again until the sum differs from the excluded total. With a total of 7, a 3 and a 4 are
  // rolled again, while a 3 and a 5 are kept. The loop can end because no single total covers
  // every pair of faces.
  do {
    for (int& face : faces) face = clientRandom().between(1, 6);
  } while (faces[0] + faces[1] == total);
  // The faces have to be in place before the throw is started.
  shown->setDiceFaces(faces);
  shown->throwDice(kMySeat);
}

// The scene contains four glow tracks, ef1 to ef4, and this hides all but the one for the wanted
// quarter, counted from 1. A number outside 1 to 4 hides all four. Gives null when the sprite
// cannot be made.
CCVxSprite* quarterGlow(int quarter) {
  constexpr int kQuarters = 4;
  auto* glow = CCVxSpriteACT::spriteMultiSceneWithFile(kDiceGaugeFile, "Gage_tuto_ef");
  if (!glow) return nullptr;
  for (int each = 1; each <= kQuarters; ++each) {
    auto* track = glow->aniGetOverrideTrackInfo("<scene>ef" + std::to_string(each));
    if (track) track->hidden = each != quarter;
  }
  glow->playLooping();
  return glow;
}

void LuaGaugebarEasyModeChange(int quarter, Within<1> cycleSeconds) {
  constexpr int kGlowTag = 1;
  CObjectBoard* shown = inGame().getObjectBoard();
  auto* gauge = CCVxSpriteACT::spriteMultiSceneWithFile(kDiceGaugeFile, "Gage_tuto");
  if (!shown || !gauge) return;
  // Scales the playing speed so that one run of the "Gage" scene lasts cycleSeconds: a length of 2
  // with a cycle of 4 gives 0.5. The lower bound of 1 on the argument keeps the divisor from being
  // zero.
  gauge->m_fSpeed = gauge->getMultiSceneLength("Gage") / static_cast<float>(cycleSeconds);
  gauge->addChild(quarterGlow(quarter), kGlowTag, kGlowTag);
  shown->replaceGauge(gauge);
}

void celebrate(std::string_view monopoly) {
  CSceneGame* game = inGame().getSceneGame();
  if (!game) return;
  game->playEndingEffect(kEndingFile, monopoly, kWorldCenter);
  game->playEndingEffect(kEndingFile, "Fireworks", {});  // drawn around the centre already
}

void LuaLineMonopolyEffect() { celebrate("Line"); }
void LuaTripleMonopolyEffect() { celebrate("Triple"); }
void LuaTourismMonopolyEffect() { celebrate("Tourism"); }

// Null when no popup is held, and also when the held one is of another type, so callers test the
// result each time.
CCharInfoPopUp* playerInfo() { return dynamic_cast<CCharInfoPopUp*>(scriptSystem().getPlayerInfoPopup().get()); }
// Only lets go of the held popup. It does not take it off the scene, nor does it grant permission
// to open another.
void LuaValueInit() { scriptSystem().setPlayerInfoPopup(nullptr); }

void LuaCharInfoPop() {
  CSceneGame* game = inGame().getSceneGame();
  // Opening needs a permission that is used up at the end of this method. A second call therefore
  // does nothing until the permission is granted again, as LuaCharInfoPopVisible does when it
  // finds no popup.
  if (!game || !scriptSystem().getMayOpenPlayerInfo()) return;
  game->removeLayers({GameLayer::Notice});
  // Takes away an earlier popup in the same layer under the same id, so that two do not lie on top
  // of each other.
  game->removeChildWithZorderTag(GameLayer::Information, PopupId::PlayerInfo);
  auto* popup = create<CCharInfoPopUp>();
  popup->set(kMySeat);
  game->addChildWithZorderTag(popup, GameLayer::Information, PopupId::PlayerInfo);
  scriptSystem().setPlayerInfoPopup(popup);
  scriptSystem().setMayOpenPlayerInfo(false);
}

void LuaCharInfoPopVisible(bool show) {
  // With no popup held, the permission is granted first so that the next call can open one.
  if (!playerInfo()) scriptSystem().setMayOpenPlayerInfo(true);
  LuaCharInfoPop();
  // Looked up afresh, since the popup may have been created just above, or may still be missing
  // when there is no game scene.
  if (CCharInfoPopUp* popup = playerInfo()) popup->setIsVisible(show);
}

// Adds the values that the player's card and dice have for one ability, and asks for a sum of at
// least -74: a card at -100 with dice at 26 just passes, with dice at 25 it fails. An unknown card
// or missing ability data counts as a no.
bool mayFillTheGauge(const stCHARINFO& mine) {
  constexpr int kAbility = 5, kLeastValue = -74;
  const QuenzaItemManager& catalogue = itemCatalogue();
  const _ITEM_INFO* item = catalogue.GetItemInfo(mine.cardItemId);
  if (!item) return false;
  const auto card = catalogue.GetCharacterTypeAbilityInfo(item->characterRow, mine.grade, mine.experience);
  const auto dice = catalogue.GetDiceAbilityInfo(mine.diceItemId, mine.diceLevel);
  // Widened to 64 bits before the addition, so the sum cannot overflow an int.
  return card && dice && int64_t{(*card)[kAbility]} + (*dice)[kAbility] >= kLeastValue;
}

void LuaDiceCtrlMaxGauge() {
  constexpr int kFullGaugeTag = 3;
  // The layout belongs to the player info popup, so that has to be open before a script calls
  // this.
  CCVxUILayer* layout = playerInfo() ? playerInfo()->getLayout() : nullptr;
  if (!layout || !mayFillTheGauge(myUser().character)) return;
  showGauge(layout->getControl("<layer>gage_6"), "gauge_4", 1, kFullGaugeTag);
  layout->setText("<text>diceNum_6", "");
}

// Redraws a seat's panel from the player record, so the record must be changed first. The second
// amount is the cash plus the value of the estate: 300 in cash and 500 in estate show as 300 and
// 800. The panel's present rank is handed back to it unchanged.
void refreshPanel(int seat, const cPlayer& player) {
  const CObjectBoard* shown = inGame().getObjectBoard();
  CUIHud* panel = shown ? shown->getHud(seat) : nullptr;
  if (!panel) return;
  const int64_t cash = player.state.cash;
  panel->setHud(player.user.nickname.view(), cash, cash + CObjectBoard::GetTotEstate(seat), player.user.bankMoney,
                panel->getRank(), false);
}

void LuaSetUserNickName(int seat, std::string_view textId) {
  cPlayer* player = global().GetPlayerInfo(seat);
  // An empty text id keeps the current name.
  if (!player || textId.empty()) return;
  player->user.nickname = tr(textId);
  refreshPanel(seat, *player);
}

void LuaSetUserMoney(int seat, int cash) {
  cPlayer* player = global().GetPlayerInfo(seat);
  if (!player) return;
  // The record changes even when there is no board or panel to redraw.
  player->state.cash = cash;
  refreshPanel(seat, *player);
}

}  // namespace

Table board() {
  // Static, because the returned Table is only a view of this array and must stay valid after the
  // return. The view knows its length, so no closing null entry is needed. The strings are the
  // names that scripts call, so renaming one breaks the scripts that use it.
  static constexpr luaL_Reg kBindings[]{
      {"BLOCK_FOCUS", bind<LuaBlockFocus>},
      {"DEFAULT_FOCUS", bind<LuaDefaultFocus>},
      {"STOP_TIMER", bind<LuaStopTimer>},
      {"SET_CCARD", bind<LuaChanceCardOpen>},
      {"FORCE_MOVE", bind<LuaForceMove>},
      {"FORCE_DELETE", bind<LuaForceDelete>},
      {"SET_ROUND_COUNT", bind<LuaSetRoundCount>},
      {"BLOCK_EFFECT_ODD", bind<LuaBlockEffectOdd>},
      {"ENABLE_DICE", bind<LuaEnableDice>},
      {"EXCEPT_NUMBER_DICE_THROW", bind<LuaExceptNumberDiceThrow>},
      {"GAUGEBAR_EASYMODE_CHANGE", bind<LuaGaugebarEasyModeChange>},
      {"LINE_MONOPOLY_EFFECT", bind<LuaLineMonopolyEffect>},
      {"TRIPLE_MONOPOLY_EFFECT", bind<LuaTripleMonopolyEffect>},
      {"TOURISM_MONOPOLY_EFFECT", bind<LuaTourismMonopolyEffect>},
      {"VALUE_INIT", bind<LuaValueInit>},
      {"CHAR_INFO_POP", bind<LuaCharInfoPop>},
      {"CHAR_INFO_POP_VISIBLE", bind<LuaCharInfoPopVisible>},
      {"DICE_CTRL_MAX_GAUGE", bind<LuaDiceCtrlMaxGauge>},
      {"SET_USER_NICKNAME", bind<LuaSetUserNickName>},
      {"SET_USER_MONEY", bind<LuaSetUserMoney>},
  };
  return kBindings;
}

}  // namespace quenza::bindings
