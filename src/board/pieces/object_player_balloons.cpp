// CObjectPlayer: the speech balloon and the notices of the island. A piece shows one of them at a time.
#include "board/board_sprites.h"
#include "board/bubbles.h"
#include "board/in_game_data.h"
#include "board/object_block.h"
#include "board/pieces/object_player.h"
#include "rules/board_records.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "widgets/popup_x.h"
#include "widgets/resizable_popup_ex.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

// Shows one bubble or notice at a time for a piece and takes away the last one before adding the
// next. m_pBalloon holds whatever is shown, while speech_ is set just for a speech balloon. That
// one is a child of the board, so the overrides of setPosition and setIsVisible carry it along; an
// island notice stays where it was put.
constexpr Vec2 kUnderFeet{0, -14};
constexpr std::string_view kIslandScene = "pop_Island_1";
constexpr int kFirstDigitSheet = 42;
constexpr float kEscapeNoticeSeconds = 2;

// The script's box gives the text both its size and, with the anchor at zero, its place. Without
// the script or the font nothing is added.
void addScriptText(CCVxSprite& notice, std::string_view track) {
  const auto script = notice.getScriptInfo(kIslandScene, track);
  if (!script) return;
  const Rect box = notice.getScriptRect(kIslandScene, track);
  CCVxFont* text = cStringTable::sharedClass()->getFont(script->text, box.size);
  if (!text) return;
  text->setAnchorPoint({});
  text->setPosition(box.origin);
  text->setName(track);
  notice.addChild(text);
}

}  // namespace

// A missing record gives the zero point, so check the record first where that matters, as
// PLAYER_ESCAPE_ISLAND_ALARM does.
Vec2 CObjectPlayer::effectPoint(std::string_view effect, std::string_view part) const {
  const _stateSprite* record = getEffect(effect, part);
  return record ? record->bound.origin : Vec2{};
}

CObjectBlock* CObjectPlayer::islandSquare() {
  const stMapRgnInfo* map = inGame().getMapData();
  return map ? inGame().getObjectBlock(map->islandSquare) : nullptr;
}

CCVxUILayer* CObjectPlayer::alarmMessage(int number) const { return createBubble(number); }

void CObjectPlayer::setPosition(Vec2 position) {
  CStateMachine::setPosition(position);
  placeBalloon();
}

void CObjectPlayer::setIsVisible(bool visible) {
  CStateMachine::setIsVisible(visible);
  placeBalloon();
}

void CObjectPlayer::placeBalloon() {
  if (!speech_) return;
  // For a piece at (300, 200) the second point is (300, 186), just below it.
  placeBubble(*speech_, getPosition() + effectPoint(kAlarm, kEffectStart), getPosition() + kUnderFeet);
  speech_->setIsVisible(getIsVisible());
}

void CObjectPlayer::removeBalloon() {
  if (Node* balloon = std::exchange(m_pBalloon, nullptr)) balloon->removeFromParent();
}

// A layer whose goodbye timer is set removes itself and is left alone; whatever else is shown goes
// now.
void CObjectPlayer::delAlarmMessage() {
  const auto* layout = dynamic_cast<CCVxUILayer*>(m_pBalloon.get());
  if (!layout || !layout->getTimeSayGoodByeEnabled()) removeBalloon();
}

void CObjectPlayer::PLAYER_ALARM(int delay, CStateMachine* sender, int number, int durationMs) {
  if (defer(Command::PlayerAlarm, &CObjectPlayer::PLAYER_ALARM, delay, sender, number, durationMs)) return;
  // Comes first, so the old balloon goes even when no new one can be made.
  removeBalloon();
  CCVxUILayer* balloon = getParent() ? alarmMessage(number) : nullptr;
  if (!balloon) return;
  // 1500 ms become 1.5 seconds; zero or less sets no timer.
  if (durationMs > 0) balloon->timeToSayGoodbye(static_cast<float>(durationMs) / 1000);
  // On the board, since buildings and other pieces cover what belongs to a piece.
  getParent()->addChild(balloon, kHeadlineDepth);
  m_pBalloon = balloon;
  speech_ = balloon;
  placeBalloon();
}

void CObjectPlayer::PLAYER_DELETE_ALARM(int delay, CStateMachine* sender) {
  if (defer(Command::PlayerDeleteAlarm, &CObjectPlayer::PLAYER_DELETE_ALARM, delay, sender)) return;
  delAlarmMessage();
}

void CObjectPlayer::showIslandNotice(Node* notice) {
  removeBalloon();
  const CObjectBlock* island = islandSquare();
  if (!island || !getParent()) return;
  m_pBalloon = setWorldPosition(notice);
  // Drawn at the depth of the island's square, wherever the piece itself stands.
  getParent()->addChild(notice, island->getZOrder());
}

void CObjectPlayer::PLAYER_ISLAND_ALARM(int delay, CStateMachine* sender, int turnsLeft) {
  if (defer(Command::PlayerIslandAlarm, &CObjectPlayer::PLAYER_ISLAND_ALARM, delay, sender, turnsLeft)) return;
  // Kept even if the notice cannot be made.
  m_islandTurns = turnsLeft;
  CCVxSpriteACT* notice = getEffectStartSpr(kIslandNotice);
  if (!notice) return;
  addScriptText(*notice, "smallText");
  addScriptText(*notice, "largeText");

  constexpr int kMostTurns = 9;
  // The sheets for 0 to 9 follow each other: 3 turns give sheet 45, while 12 are cut to 9 and give
  // 51.
  const int sheet = kFirstDigitSheet + std::clamp(turnsLeft, 0, kMostTurns);
  if (CCVxSprite* digit = CCVxSprite::spriteSheetWithFile(getEffect(kIslandNotice, kEffectStart)->file, sheet)) {
    digit->setPosition(notice->getScriptRect(kIslandScene, "num").origin);
    notice->addChild(digit);
  }
  showIslandNotice(notice);
}

void CObjectPlayer::PLAYER_ESCAPE_ISLAND_ALARM(int delay, CStateMachine* sender, bool byCard) {
  if (defer(Command::PlayerEscapeIslandAlarm, &CObjectPlayer::PLAYER_ESCAPE_ISLAND_ALARM, delay, sender, byCard))
    return;
  // A return here or at the next check leaves the present balloon alone, since showIslandNotice is
  // what removes it.
  if (!getEffect(kIslandNotice, kReleaseEffect)) return;
  CCVxPopupX* notice = overlay(kNoticeFile, "pop_Island_2");
  if (!notice) return;
  notice->setPosition(effectPoint(kIslandNotice, kReleaseEffect));
  if (byCard) notice->setControlChild("<layer>cardbuff", overlay(kCardBuffFile, "cardeffect_escapeIsland"));
  notice->timeToSayGoodbye(kEscapeNoticeSeconds);
  showIslandNotice(notice);
}

}  // namespace quenza
