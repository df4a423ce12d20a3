// What the players say to each other: balloons beside their panels, recommended squares and the chat popup.
#include "base/text.h"
#include "base/tokenizer.h"
#include "board/board_context.h"
#include "board/board_sprites.h"
#include "board/in_game_data.h"
#include "board/object_block.h"
#include "room/chat/room_chat_popup.h"
#include "script/script_system.h"
#include "state/global.h"
#include "state/sprite_files.h"
#include "ui/sprite_actions.h"
#include "widgets/popup_x.h"
#include "widgets/resizable_popup_ex.h"
#include "widgets/sprite_act.h"
#include "widgets/touch_priority.h"

namespace quenza {
namespace {

using namespace board_context;

// Shows what players say as balloons in their panels, marks squares they recommend, and keeps a
// room chat popup. Written text goes to both the balloon and the popup, emoticons to the balloon
// alone, and a recommendation to the square it names. wordsOf splits the coded messages into the
// words that the emoticon and recommendation code reads by position. createChatPopup has to run
// before the popup can collect or show anything; in script layers it makes none, and the other
// methods cope with a null chatPopup_.
constexpr Size kMaxBalloonSize{190, 130};
constexpr float kBalloonStartScale = 0.01f;
constexpr float kBalloonScale = 0.9f;
constexpr float kBalloonPopSeconds = 0.4f;
constexpr float kBalloonShownSeconds = 5;
constexpr float kBalloonFadeSeconds = 0.5f;
constexpr float kEmoticonGap = 2;

// Each value is both the tag and the depth of its tip, so the two tips can be removed separately
// and the attack tip lies above the other.
enum class ChatTip { MyTurn = 1003, Attacked = 1004 };
constexpr float kTipSeconds = 8;

// Replaces the balloon of that panel by an empty one. Null when there is no place for it.
CCVxResizablePopupEx* openBalloon(const CCVxUILayer* panel, int seat) {
  Node* holder = panel ? panel->getControl("<layer>emotiLayer") : nullptr;
  if (!holder) return nullptr;
  // The previous balloon goes with its pending actions, so a second message gets its full time on
  // show.
  holder->removeAllChildren();
  // Layouts count from 1: game position 0 uses chat_1.
  const std::string layout = formatText("chat_%d", CObjectBoard::GetGamePositionByPNum(seat) + 1);
  auto* balloon = CCVxResizablePopupEx::simplePopup(CCVxSpriteACT::GetFileNameByMap(kHudFile), layout, false,
                                                    ePopupOpenActionType::None);
  if (!balloon) return nullptr;
  balloon->setIsTouchEnabled(false);
  balloon->setMaxPopupSize(kMaxBalloonSize);
  balloon->setPosition(holder->getContentSize().center());
  holder->addChild(balloon);
  balloon->adjustUINodeToPivot(false);

  Node* root = balloon->getUIRoot();
  root->setScale(kBalloonStartScale);
  // The balloon grows for 0.4 seconds, stays for 5, fades for 0.5 and is then hidden. The sequence
  // does not remove it: it stays in the holder until the next balloon clears it out.
  root->runAction(act::sequence(
      act::easeElasticOut(act::scaleTo(kBalloonPopSeconds, kBalloonScale), kBalloonPopSeconds),
      act::delay(kBalloonShownSeconds), CCVxRecurseFadeTo::actionWithDuration(kBalloonFadeSeconds, 0), act::hide()));
  return balloon;
}

// Callers read the words by position, so empty tokens must go: one between two separators would
// shift every later word.
std::vector<std::string> wordsOf(std::string_view text) {
  std::vector<std::string> words;
  for (const VxString& token : scriptParser(text)) {
    if (!token.empty()) words.push_back(token);
  }
  return words;
}

// Lines up the emoticons of a text such as "(3,1)(3,2)", and returns the size of the row.
Size addEmoticons(Node& row, std::string_view text) {
  const std::vector<std::string> words = wordsOf(text);
  const std::string file = CCVxSpriteACT::GetFileNameByPreLoad(kEmoticonFile);
  Size size;
  // Words are taken in pairs: 3, 1, 3, 2 give imoticon_3_1 and imoticon_3_2. A last word without a
  // partner is ignored.
  for (size_t first = 0; first + 1 < words.size(); first += 2) {
    const std::string scene = formatText("imoticon_%s_%s", words[first], words[first + 1]);
    if (!CCVxSprite::fileHasScene(file, scene)) continue;  // the text is another player's
    auto* emoticon = CCVxSpriteACT::spriteSceneWithFile(kEmoticonFile, scene);
    const Size own = emoticon->aniGetBoundingRect().size;
    emoticon->aniMakeContentToCenter();
    // The content is centred on the sprite, so each one is placed by its middle. Two emoticons 40
    // wide stand at 20 and 62, and the row comes to 84 with the gap after the last.
    emoticon->setPosition(size.width + own.width / 2, own.height / 2);
    row.addChild(emoticon);
    size = {size.width + own.width + kEmoticonGap, std::max(size.height, own.height)};
  }
  return size;
}

void showTip(Node* chat, ChatTip tag, std::string_view layout) {
  // A tip belongs to the open chat: while the popup is hidden the warning is dropped, not kept for
  // later.
  if (!chat || !chat->getIsVisible()) return;
  // Taking away the same tip first prevents duplicates and gives the new one its full 8 seconds.
  chat->removeChildByTag(tag);
  CCVxPopupX* tip = overlay(kLobbyPopupFile, layout);
  if (!tip) return;
  tip->timeToSayGoodbye(kTipSeconds);
  chat->addChild(tip, tag, tag);
}

}  // namespace

void CObjectBoard::createChatPopup() {
  if (scriptSystem().IsScriptLayer()) return;
  chatPopup_ = cRoomChatPopup::node();
  if (!chatPopup_) return;
  chatPopup_->InitChatPopup();
  // The popup joins the stage hidden, so it can gather messages before the player first opens it
  // with BOARD_POP_CHATTING.
  chatPopup_->setIsVisible(false);
  chatPopup_->setTouchPriority(touch_priority::kAboveMenus);
  stage().addChildWithZorderTag(chatPopup_, GameLayer::Quit);
}

void CObjectBoard::BOARD_ALARM_CHAT(int delay, CStateMachine* sender, int seat, std::string_view text) {
  if (defer(Command::BoardAlarmChat, &CObjectBoard::BOARD_ALARM_CHAT, delay, sender, seat, text)) return;
  if (text.empty()) return;
  // The balloon and the chat line do not depend on each other: a seat without a panel still gets
  // its text into the popup.
  if (auto* balloon = openBalloon(panelLayout(seat), seat)) balloon->resizeWithText(text);
  if (const cPlayer* player = global().GetPlayerInfo(seat); player && chatPopup_) {
    const USERINFO& user = player->user;
    // Comparing user ids tells the popup whether the line is the local player's own.
    chatPopup_->AddChat(user.uid == myUser().uid, user.nickname.str(), text, user.loginId.str());
  }
}

void CObjectBoard::BOARD_ALARM_EMOTICON(int delay, CStateMachine* sender, int seat, std::string_view text) {
  if (defer(Command::BoardAlarmEmoticon, &CObjectBoard::BOARD_ALARM_EMOTICON, delay, sender, seat, text)) return;
  // An emoticon message is known by its opening bracket; other text is ignored here.
  if (!text.starts_with('(')) return;
  auto* balloon = openBalloon(panelLayout(seat), seat);
  if (!balloon || !balloon->getBodyFont()) return;
  balloon->setText("<text>body", "");
  // The emoticons become children of the body font node, whose text was just emptied, and the size
  // of their row decides the size of the balloon.
  balloon->resizeByBodyTextContentSize(addEmoticons(*balloon->getBodyFont(), text));
}

void CObjectBoard::BOARD_ALARM_BLOCK_RECOME(int delay, CStateMachine* sender, int seat, std::string_view text) {
  if (defer(Command::BoardAlarmBlockRecome, &CObjectBoard::BOARD_ALARM_BLOCK_RECOME, delay, sender, seat, text)) return;
  const std::vector<std::string> words = wordsOf(text);
  // The word count has to be checked before words 0 and 1 are read. The words 12 and 3 make square
  // 12 receive BLOCK_RECOM with 3.
  if (!panelLayout(seat) || !text.starts_with('<') || words.size() < 2) return;
  if (CObjectBlock* square = inGame().getObjectBlock(leadingInt(words[0]))) {
    square->BLOCK_RECOM(0, this, leadingInt(words[1]));
  }
}

void CObjectBoard::BOARD_POP_CHATTING(int delay, CStateMachine* sender) {
  if (defer(Command::BoardPopChatting, &CObjectBoard::BOARD_POP_CHATTING, delay, sender)) return;
  if (!chatPopup_) return;
  chatPopup_->setIsVisible(true);
  chatPopup_->ShowChat(true);
  // Both tips invite the player into the chat, so opening it again clears them before their time
  // is up.
  chatPopup_->removeChildByTag(ChatTip::MyTurn);
  chatPopup_->removeChildByTag(ChatTip::Attacked);
}

void CObjectBoard::BOARD_POP_CHATTING_WARNING_MYTURN(int delay, CStateMachine* sender) {
  if (defer(Command::BoardPopChattingWarningMyturn, &CObjectBoard::BOARD_POP_CHATTING_WARNING_MYTURN, delay, sender))
    return;
  showTip(chatPopup_, ChatTip::MyTurn, "Qchat_tip2");
}

void CObjectBoard::BOARD_POP_CHATTING_WARNING_ATTACK(int delay, CStateMachine* sender) {
  if (defer(Command::BoardPopChattingWarningAttack, &CObjectBoard::BOARD_POP_CHATTING_WARNING_ATTACK, delay, sender))
    return;
  showTip(chatPopup_, ChatTip::Attacked, "Qchat_tip3");
}

}  // namespace quenza
