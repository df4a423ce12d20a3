// CUIHud: the marks and effects that come and go on a panel, and its buttons.
#include "board/board_context.h"
#include "board/board_sprites.h"
#include "board/object_board.h"
#include "engine/actions.h"
#include "game/scene_game.h"
#include "game/seated_players.h"
#include "game/ui_hud.h"
#include "net/net.h"
#include "rules/skill_manager.h"
#include "script/script_system.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "state/util.h"
#include "ui/command_table.h"
#include "ui/sprite_actions.h"
#include "widgets/popup_x.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

constexpr std::string_view kPanelButton = "<_btn>back";
constexpr int kScriptPanelButton = 12;
// Both the waiting arrow and the leaving one carry this tag, so at most one of them hangs on a
// panel and either can be removed without knowing which it is.
constexpr int kSelectArrowTag = 1;
constexpr float kBoosterLingerSeconds = 0.2f;
constexpr float kLuckyCardSeconds = 2;
constexpr float kLuckyCardFadeSeconds = 0.2f;
// Longer than the wait and the fade together, 2 + 0.2 = 2.2 seconds, so the card has finished
// fading when this runs out.
constexpr float kLuckyCardRemovalSeconds = 3;

// A skill without a dictionary entry leaves the layout's own texts standing. The icon does not
// depend on that entry, only on the layout having a place for it.
void describeSkill(CCVxUILayer& card, int skill) {
  if (const _LuckyItemDictionary* entry = global().GetLuckyItemDictionary(skill)) {
    card.setText("<_text>itemname", tr(entry->nameId.view()));
    card.setText("<_text>iteminfo", tr(entry->descriptionId.view()));
  }
  if (Node* holder = card.getControl("<_layer>itemlucky")) cUtil::AddSkillIcon(holder, skill, kNoTag);
}

}  // namespace

// A bankrupt seat counts as off whatever `mode` says. The mark is set on any panel, but the
// board's popup is opened or taken away only for the local player, and that happens even when the
// panel has no layout.
void CUIHud::setAutoPlayer(AutoPlayMode mode) {
  const bool on = mode == AutoPlayMode::On && !isBankrupt(seat_);
  // Computer players always play by themselves, which needs no mark.
  const bool isComputer = !isMine() && global().getRoomInfo()->gameType == GameType::Computer;
  if (layout_) layout_->setControlVisible("<layer>autoIcon", on && !isComputer);

  CObjectBoard* board = inGame().getObjectBoard();
  if (!board || !isMine()) return;
  on ? board->BOARD_POP_AUTOPLAY(0, nullptr) : board->BOARD_POP_DEL_AUTOPLAY(0, nullptr);
}

// Hides the automatic-play mark directly, because setAutoPlayer looks at bankruptcy only when it
// is called.
void CUIHud::showBankruptcy() {
  if (!layout_) return;
  layout_->playControl("<scene>bankruptcy");
  layout_->setControlVisible("<layer>autoIcon", false);
}

void CUIHud::setExitBtnVisible(bool visible) {
  if (layout_) layout_->setControlVisible("<btn>exit", visible);
}

void CUIHud::SetIsHudTouchEnable(bool enabled) {
  if (layout_) layout_->setControlEnabled(kPanelButton, enabled);
}

// The file has an arrow for each corner, and after those the same arrows leaving.
void CUIHud::setSelectArrowVisible(bool visible) {
  // Only a looping arrow counts as shown. Hiding twice therefore does not restart an arrow that is
  // already leaving, while showing one again during its exit replaces it at once.
  const auto* shown = getChildByTag<CCVxSpriteACT>(kSelectArrowTag);
  if (visible == (shown && shown->m_bLoop)) return;
  removeChildByTag(kSelectArrowTag);
  // In corner 2, for example, number 2 is the arrow that stays and 2 + kMaxSeats the one that
  // leaves.
  CCVxSpriteACT* arrow = playingSprite("spr/GameSelectUser.vxspr", slot_ + (visible ? 0 : kMaxSeats));
  addChild(visible ? looping(arrow) : oneShot(arrow), 0, kSelectArrowTag);
}

void CUIHud::playEffectDoubleBooster() { flashBooster("<scene>item_dubble"); }

void CUIHud::playEffectSalaryBooster() { flashBooster("<scene>item_salary"); }

void CUIHud::flashBooster(std::string_view control) {
  CCVxSprite* effect = layout_ ? layout_->playControl(control) : nullptr;
  if (!effect) return;
  // A hide left over from an earlier flash would otherwise cut this one short.
  effect->stopAllActions();
  // An animation of 1 second is hidden after 1.2.
  effect->runAction(act::sequence(act::delay(effect->aniGetLength() + kBoosterLingerSeconds), act::hide()));
}

void CUIHud::viewLuckyitemEffect(int skill) {
  if (!layout_) return;
  // Corners count from 0 but the layout names from 1, so corner 0 uses "LuckItem_Hud_1".
  layout_->setControlChild("<layer>luckyitem",
                           setluckyitemEffect(skill, formatText("LuckItem_Hud_%d", slot_ + 1), true));
}

// The holder comes back in every case, so callers can attach it without a check. The fade and the
// removal are set on the card inside, not on the holder.
Node* CUIHud::setluckyitemEffect(int skill, std::string_view scene, bool timed) {
  Node* holder = Node::node();
  if (!skillCatalogue().GetSkillUIDInfo(skill)) return holder;
  CCVxPopupX* card = overlay(kLuckyEffectFile, scene);
  if (!card) return holder;
  describeSkill(*card, skill);
  if (timed) {
    card->runAction(
        act::sequence(act::delay(kLuckyCardSeconds), CCVxRecurseFadeTo::actionWithDuration(kLuckyCardFadeSeconds, 0)));
    card->timeToSayGoodbye(kLuckyCardRemovalSeconds);
  }
  holder->addChild(card);
  return holder;
}

void CUIHud::onCommand(Node* sender, const std::string& command) {
  // Built once and shared by all panels, which is why the panel is passed in at dispatch. The
  // third entry of a row is the board command that openPopup receives.
  static const CommandTable<CUIHud> kCommands{
      {"<btn>blackhole", &CUIHud::openPopup, &CObjectBoard::BOARD_POP_BLACKHOLE_INFO},
      {"<btn>stop", &CUIHud::openPopup, &CObjectBoard::BOARD_POP_QUIT},
      {"<btn>chatting", &CUIHud::openPopup, &CObjectBoard::BOARD_POP_CHATTING},
      {"<btn>emoticon", &CUIHud::openPopup, &CObjectBoard::BOARD_POP_EMOTICON},
      {"<btn>exit", &CUIHud::leaveRoom},
      {kPanelButton, &CUIHud::onPanelTapped},
  };
  const CObjectBoard* board = inGame().getObjectBoard();
  // The table works only in a started game. Before that, one press still counts: the one on the
  // local player's own panel while the script holds the touches, and it goes to the script.
  if (board && board->getGameStarted()) {
    playEffect(SE::Click);
    kCommands.dispatch(this, sender, command);
  } else if (command == kPanelButton && isMine() && board_context::scriptHoldsTouches()) {
    playEffect(SE::Click);
    scriptSystem().setButtonClick(kScriptPanelButton, false);
  }
}

// onCommand gets here only after it has found a board, so the pointer is used unchecked. Any other
// caller has to make sure of that first.
void CUIHud::openPopup(void (CObjectBoard::*command)(int, CStateMachine*)) {
  (inGame().getObjectBoard()->*command)(0, nullptr);
}

// While automatic play is on, a tap on one's own panel switches it off instead of reaching the
// board. For a bankrupt player the tap goes to the board as usual.
void CUIHud::onPanelTapped() {
  if (board_context::scriptHoldsTouches()) return;
  if (isMine() && myPlayer().state.autoPlay == AutoPlayMode::On && !isBankrupt(kMySeat)) {
    sceneGame().NET_AUTOPLAY(0, nullptr, AutoPlayMode::Off);
  } else {
    inGame().getObjectBoard()->BOARD_HUD_CLICK(0, nullptr, serverSeat_, seat_);
  }
}

void CUIHud::leaveRoom() {
  // Set before the request goes out, so no earlier reason is left when the answer arrives.
  global().SetSelfkickUserDescription(KickReason::None);
  cNet::sharedClass()->SendCS_ASK_OUTROOM();
}

}  // namespace quenza
