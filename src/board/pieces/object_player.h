// One player's piece: an animated character on a coloured pan. The server decides where it goes; the piece shows the
// way there, reports its arrival, and acts out what happens to its player.
#pragma once

#include <memory>
#include <optional>

#include "board/state_machine.h"
#include "protocol/game/money_records.h"
#include "protocol/user_info.h"

namespace quenza {

class CCVxUILayer;
class CObjectBlock;
class PieceTrail;
struct _ITEM_INFO;

class CObjectPlayer : public CStateMachine {
 public:
  // The kinds of a forced move. Anything but a warp flies.
  static constexpr int kFly = 0;
  static constexpr int kWarp = 1;
  static constexpr std::string_view kIdleActivity = "activity_Idle";

  CObjectPlayer();
  ~CObjectPlayer() override;
  QZ_NODE(CObjectPlayer)
  bool init();
  // Stands on the start square, so the squares come first. Null when the item's file has no piece.
  static CObjectPlayer* createPlayer(const _ITEM_INFO* item, int colour, int seat);
  bool initPlayer(const _ITEM_INFO* item, int colour, int seat);

  int getPnum() const { return m_pnum; }
  void setPnum(int seat) { m_pnum = seat; }
  // Whether it is this player's turn.
  bool getActive() const { return m_bActive; }
  void setActive(bool active) { m_bActive = active; }
  CCVxSpriteACT* getMainSprite() const { return activity_; }
  // The player's face in the frame of the card's grade, filling `size` from the origin. `scene` is "hud_L" or "hud_R".
  CCVxSpriteACT* getFaceSpr(Size size, std::string_view scene) const;

  // Walks square by square. A target that is not on the board is refused.
  void move(int target, bool reverse);
  void calZorder();
  // Stands on m_curPos, side by side with the other pieces there.
  void takePlace();
  // How far from the centre of its square the piece stands.
  Vec2 getCrowdShift() const { return crowdShift_; }
  // Those shifts are less than a figure's width, so a crowd also fans out. Each call is one frame's step towards that.
  void leanOutOfCrowd();
  // Jumps to m_syncPos and shows the buffs of the seat's record.
  void refresh();

  // The speech balloon, which is a child of the board, goes along.
  using Node::setPosition;
  void setPosition(Vec2 position) override;
  void setIsVisible(bool visible) override;

  CCVxUILayer* alarmMessage(int number) const;
  // Leaves a balloon that goes by itself.
  void delAlarmMessage();

  void OnMessage(defaulTel* message) override;

  // Commands. Each takes a delay in milliseconds and the sender first.
  void PLAYER_MOVE(int delay, CStateMachine* sender, int target, bool forced, bool reverse);
  void PLAYER_FORCEMOVE(int delay, CStateMachine* sender, int target, int kind);
  // Without a duration the balloon stays until it is replaced or deleted.
  void PLAYER_ALARM(int delay, CStateMachine* sender, int number, int durationMs);
  void PLAYER_DELETE_ALARM(int delay, CStateMachine* sender);
  void PLAYER_ISLAND_ALARM(int delay, CStateMachine* sender, int turnsLeft);
  void PLAYER_ESCAPE_ISLAND_ALARM(int delay, CStateMachine* sender, bool byCard);
  void PLAYER_ACTIVE(int delay, CStateMachine* sender);
  void PLAYER_DEACTIVE(int delay, CStateMachine* sender);
  void PLAYER_ADD_RIPOFF_PRICE_EFFECT(int delay, CStateMachine* sender);
  void PLAYER_DEL_RIPOFF_PRICE_EFFECT(int delay, CStateMachine* sender);
  void PLAYER_ADD_MOVE_REVERSE_EFFECT(int delay, CStateMachine* sender);
  void PLAYER_DEL_MOVE_REVERSE_EFFECT(int delay, CStateMachine* sender);
  void PLAYER_ADD_MOVEX2_EFFECT(int delay, CStateMachine* sender);
  void PLAYER_DEL_MOVEX2_EFFECT(int delay, CStateMachine* sender);
  void PLAYER_ACTIVITY_IDLE(int delay, CStateMachine* sender);
  void PLAYER_ACTIVITY_SUCCESS(int delay, CStateMachine* sender);
  void PLAYER_ACTIVITY_FAIL(int delay, CStateMachine* sender);
  void PLAYER_ACTIVITY_DICE(int delay, CStateMachine* sender);
  void PLAYER_ACTIVITY_WIN(int delay, CStateMachine* sender);
  void PLAYER_ACTIVITY_LOSE(int delay, CStateMachine* sender);
  void PLAYER_REFRESH(int delay, CStateMachine* sender);
  void PLAYER_BANKRUPT(int delay, CStateMachine* sender);
  void PLAYER_BANKRUPT_END(int delay, CStateMachine* sender);
  // Without a farewell: the player has been out since before this board was made.
  void leaveBoard();
  // The salary is shown when the piece next reaches the start.
  void PLAYER_READY_SALARY_MONEY(CStateMachine* sender, const SScUserMoneyState& state);
  bool isSalaryPending() const { return m_salary.has_value(); }

  USERINFO m_userInfo{};  // as it was when the game began
  int m_colour = 0;
  int m_orderIndex = 0;  // place in the play order, from 0
  int m_syncPos = 0;     // the square that the server last reported
  int m_curPos = 0;
  int m_destPos = 0;  // the target of the present or last walk
  int m_roundCount = 0;
  int m_islandTurns = 0;
  bool m_bBankrupt = false;
  // A lucky item to show at the end of the next move, and its amount.
  int m_luckySkill = 0;
  int64_t m_luckyValue = 0;
  bool luckyItemSpendsCard = false;  // a lucky item, not the player, spends the held card
  WeakRef<CCVxSpriteACT> m_pPan;     // made by the board, and its child

 private:
  enum class Child { LowerTurnMark = 1, Activity = 4, Buff = 8, UpperTurnMark = 16, Bankruptcy = 17 };
  static constexpr int kMotionTag = 1;  // of the actions that carry the piece and its pan
  static constexpr std::string_view kAlarm = "alarm";
  static constexpr std::string_view kIslandNotice = "islandNotice";

  void update(float dt);
  void standOn(int index);
  void placeAt(Vec2 point);
  void stopMoving();
  int rowDepth() const;
  void setDepth(int depth);

  void moveSound() const;
  void moveZorder();
  void showSalary();
  void moveEnd();
  void announceArrival();
  void makeRoomOnSquare();
  Vec2 standingPlace() const;
  void showLuckySkill(int panelDelay);
  void warp(const CObjectBlock& from, const CObjectBlock& to);
  void fly();

  CCVxSpriteACT* showActivity(std::string_view name, float scale = 1);
  void showBriefActivity(std::string_view name, float scale = 1);
  void fadeFigure(float seconds, uint8_t opacity);
  Node* turnMark(Child tag, int firstMultiScene, Vec2 position);
  void showTurnMarks();
  void fadeTurnMarks(float seconds);
  void replaceBuffMark(WeakRef<CCVxSpriteACT>& slot, CCVxSpriteACT* mark);

  static CObjectBlock* islandSquare();
  Vec2 effectPoint(std::string_view effect, std::string_view part) const;
  void removeBalloon();
  void placeBalloon();
  void showIslandNotice(Node* notice);

  int m_pnum = 0;
  bool m_bActive = false;
  bool m_bReverse = false;
  bool m_bForceMove = false;
  std::optional<SScUserMoneyState> m_salary;
  Vec2 crowdShift_;
  WeakRef<Node> m_pBalloon;
  WeakRef<CCVxUILayer> speech_;  // the same, unless that is a notice of the island
  WeakRef<CCVxSpriteACT> m_pRipOffMark;
  WeakRef<CCVxSpriteACT> m_pMoveReverseMark;
  WeakRef<CCVxSpriteACT> m_pMoveX2Mark;
  WeakRef<CCVxSpriteACT> activity_;
  uint8_t activityOpacity_ = kOpaque;  // where its fade is heading
  std::unique_ptr<PieceTrail> trail_;  // only for a top card at its top level
};

}  // namespace quenza
