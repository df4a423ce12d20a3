#include "game/messages/board_handler.h"

#include "base/log.h"
#include "game/popups/easy_mode_info_popup.h"
#include "rules/skill_manager.h"
#include "shell/scene_manager.h"
#include "state/inventory.h"

namespace quenza {

bool BoardHandler::refuse() const {
  logWarning("Dropped message {}: a seat, square or amount is out of range", static_cast<int>(id_));
  return false;
}

bool BoardHandler::isAmount(int64_t money) {
  constexpr int64_t kLimit = 1'000'000'000'000'000;
  return money > -kLimit && money < kLimit;
}

CObjectBlock* BoardHandler::squareFor(int index, const stSTRUCT_INFO& state) {
  return isSound(state) ? squareAt(index) : nullptr;
}

CObjectPlayer* BoardHandler::pieceOf(int serverSeat) {
  const int seat = seatOf(serverSeat);
  return CSceneGame::CheckPlayerPNum(seat) ? inGame().getObjectPlayer(seat) : nullptr;
}

CObjectBlock* BoardHandler::squareUnder(int serverSeat) {
  const CObjectPlayer* piece = pieceOf(serverSeat);
  return piece ? squareAt(piece->m_curPos) : nullptr;
}

bool BoardHandler::isOwnedBy(const CObjectBlock& square, int serverSeat) {
  return square.getStructInfo().owned && square.getStructInfo().owner == serverSeat;
}

bool BoardHandler::isOwnedBySideOf(const CObjectBlock& square, int serverSeat) {
  return square.getStructInfo().owned && !global().checkEnemyBySvrPnum(square.getStructInfo().owner, serverSeat);
}

std::optional<SkillEffect> BoardHandler::effectOfSkill(int skill) {
  const _SKILL_UID_INFO* info = skill > 0 ? skillCatalogue().GetSkillUIDInfo(skill) : nullptr;
  return info ? std::optional(info->effect) : std::nullopt;
}

void BoardHandler::showBubble(int serverSeat, int bubble, int durationMs, int delay) const {
  if (CObjectPlayer* piece = pieceOf(serverSeat)) piece->PLAYER_ALARM(delay, scene_, bubble, durationMs);
}

void BoardHandler::showLuckyItem(int serverSeat, int skill) const {
  if (skill > 0 && pieceOf(serverSeat)) board_.BOARD_HUD_LUCKY_EFFECT(0, scene_, seatOf(serverSeat), skill);
}

void BoardHandler::showIcon(int square, int icon, int delay) const {
  if (CObjectBlock* block = squareAt(square)) block->BLOCK_EFFECT_CHANCECARD_ICON(delay, scene_, icon);
}

void BoardHandler::cheer(int serverSeat, int delay) const {
  if (CObjectPlayer* piece = pieceOf(serverSeat)) piece->PLAYER_ACTIVITY_SUCCESS(delay, scene_);
}

void BoardHandler::grieve(int serverSeat, int delay) const {
  if (CObjectPlayer* piece = pieceOf(serverSeat)) piece->PLAYER_ACTIVITY_FAIL(delay, scene_);
}

void BoardHandler::playVoice(Sound usual, Sound inSpace) { playEffect(room().mapKind == kSpaceMap ? inSpace : usual); }

void BoardHandler::showTip(EasyTip tip) { cEasyModeInfoPopup::ShowEasyModeInfoPopup(tip); }

void BoardHandler::showTipInEasyMode(EasyTip tip) {
  if (global().getSelectSeedType() == kEasyStake) showTip(tip);
}

}  // namespace quenza
