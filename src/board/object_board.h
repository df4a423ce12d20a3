// The game board: it owns the squares, the pieces, the dice and the prize panel, follows the player's drag, and plays
// the BOARD_ commands, which also open every popup of a running game. Seats are the client's unless a name says
// otherwise. The members are defined by topic in the object_board*.cpp files.
#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <string_view>

#include "board/board_kinds.h"
#include "board/state_machine.h"
#include "protocol/seat_state.h"

namespace quenza {

class CCVxPopupX;
class CCVxUILayer;
class cRoomChatPopup;
class CUIHud;
class DiceButtons;
struct SScPlayMoneyState;
struct stSTRUCT_INFO;

class CObjectBoard : public CStateMachine {
 public:
  static constexpr Size kSize{1280, 825};
  static constexpr float kBaseScale = 0.65f;
  static constexpr Vec2 kDefaultPosition{kWorldCenter.x, kWorldCenter.y - 10};

  // The game scene, which takes the panels and most popups. Set it before creating a board.
  static inline WeakRef<CStateMachine> m_parentNode;
  static constexpr int kLabelDepth = 99;  // above all squares
  // The depths of pieces on the far and on the near sides.
  static inline int m_topPlayerZorder = 0;
  static inline int m_bottomPlayerZorder = 0;

  CObjectBoard();
  ~CObjectBoard() override;
  QZ_NODE(CObjectBoard)
  bool init();
  // Registers the board, its squares and its pieces with inGame(). Null when the map or one of its squares is missing.
  static CObjectBoard* createBoard(int mapKind);
  bool initBoard(int mapKind);
  bool createBlock(int mapKind);
  void Execute() override;

  QZ_PROPERTY(int, NowTurnPNum);
  // The player panels take taps only once the game has started.
  QZ_PROPERTY(bool, GameStarted);
  QZ_PROPERTY(bool, GameOver);
  // The next toll shows that a card has halved it.
  QZ_PROPERTY(bool, TollDiscountPending);
  // What the bank offers the player who last could not pay.
  struct LoanOffer {
    int loansLeft = 0;
    int64_t shortfall = 0;
    int64_t price = 0;   // in account money
    int luckySkill = 0;  // above 0 when a lucky item pays for the loan
  };
  QZ_RECORD_PROPERTY(LoanOffer, LoanOffer);
  // Null for an empty seat.
  CUIHud* getHud(int seat) const;
  // Null in the tutorial.
  cRoomChatPopup* getChatPopup() const { return chatPopup_; }
  CCVxPopupX* getPrizePanel() const { return prizePanel_; }

  // What follows from the seats and the squares. A corner is 0 for bottom right and counts clockwise; what is no seat
  // has corner -1 and nothing else.
  static int GetGamePositionByPNum(int seat);
  static int64_t GetTotEstate(int seat);
  static bool IsMyAndTeamStruct(const stSTRUCT_INFO& info, int seat);
  // Takes an Ability or its number.
  static int GetApplyAbility(Tag ability, int seat);

  // Camera and touch.
  void BOARD_DEFAULT_FOCUS(int delay, CStateMachine* sender);
  void BOARD_BLOCK_FOCUS(int delay, CStateMachine* sender, int square, int durationMs, int scalePercent);
  // The position at which the board, at that scale, shows the point in the middle and still covers the screen.
  Vec2 getDistanceByPoint(float scale, Vec2 point) const;
  // The same as an offset from where the board is.
  Vec2 getDistanceByPoint1(float scale, Vec2 point) const;
  bool isTouchDown() const { return drag_.touchDown; }
  bool isDragging() const { return drag_.moving; }
  bool ccTouchBegan(const Touch& touch) override;
  void ccTouchMoved(const Touch& touch) override;
  void ccTouchEnded(const Touch& touch) override;
  void ccTouchCancelled(const Touch& touch) override;

  // Player panels, turns and the clock.
  void BOARD_SET_STARTINFO(int delay, CStateMachine* sender, bool playMapMusic);
  void BOARD_ARRIVAL_MARK(int delay, CStateMachine* sender, int square, bool show);
  void BOARD_CHANGE_TURN(int delay, CStateMachine* sender, int seat, int64_t seconds);
  void BOARD_STOP_TIMER(int delay, CStateMachine* sender);
  void BOARD_USE_HUD_RANKING(int delay, CStateMachine* sender, int seat, bool on);
  void BOARD_CHANGE_HUD_MONEY(int delay, CStateMachine* sender, int seat);
  void BOARD_READY_TRANSFERCITY(int delay, CStateMachine* sender);
  bool isPickingTransferTarget() const { return pickingTransferTarget_; }
  // Gives the panels their usual looks and their usual taps back.
  void endTransferPick();
  void BOARD_HUD_CLICK(int delay, CStateMachine* sender, int serverSeat, int seat);
  void BOARD_HUD_LUCKY_EFFECT(int delay, CStateMachine* sender, int seat, int skill);
  void BOARD_CHANGE_PANNEL_GAINMONEY(int delay, CStateMachine* sender);
  void BOARD_CHANGE_PANNEL_TURN(int delay, CStateMachine* sender);
  void BOARD_CHANGE_PANNEL_TIME(int delay, CStateMachine* sender);
  // What the game clock has left; it counts down from here.
  QZ_PROPERTY(int64_t, SecondsLeft);
  void limitTimeCallbak();
  void refreshTotalGameMoney(int64_t amount);
  static std::string getChanceCardSceneName(HeldCardLook look, int card, int corner);

  // Money. The labels over the panels count from the cash that each side had before the movement.
  QZ_PROPERTY(int64_t, PayerPreviousCash);
  QZ_PROPERTY(int64_t, PayeePreviousCash);
  void BOARD_PLAY_MONEY(int delay, CStateMachine* sender, const SScPlayMoneyState& movement);
  void BOARD_FLYING_MONEY(int delay, CStateMachine* sender, int payer, int payee, FlightStyle style);
  void BOARD_CHANGE_MONEY_HUD_EFFECT(int delay, CStateMachine* sender, bool gain, int corner, int64_t amount,
                                     int64_t money);
  void BOARD_FLYMONEY_AMOUNT(int delay, CStateMachine* sender, int64_t amount);
  // These two store the flight that EffectFlyMoney() plays; the first ignores a zero amount.
  void AddMoneyEffect(int payer, int payee, int64_t amount, FlightStyle style);
  void setEffectFlyMoney(int payer, int payee, int64_t amount, FlightStyle style);
  // Returns the seconds until the notes land.
  float EffectFlyMoney();
  bool isMoneyFlying() const;
  void setNowMoneySpr(int seat);
  // How large an amount is for the room's stake: 0 to 4, and 0 to 6.
  static int GetEffectFlyMoneySprClass5(int64_t amount, bool reversed);
  static int GetEffectFlyMoneySprClass7(int64_t amount, bool reversed);
  void BOARD_CITY_DEED_PAPER_EFFECT(int delay, CStateMachine* sender, DeedKind kind, int oldSeat, int newSeat,
                                    int square);

  // Chat.
  void BOARD_ALARM_CHAT(int delay, CStateMachine* sender, int seat, std::string_view text);
  void BOARD_ALARM_EMOTICON(int delay, CStateMachine* sender, int seat, std::string_view text);
  void BOARD_ALARM_BLOCK_RECOME(int delay, CStateMachine* sender, int seat, std::string_view text);
  void BOARD_POP_CHATTING(int delay, CStateMachine* sender);
  void BOARD_POP_CHATTING_WARNING_MYTURN(int delay, CStateMachine* sender);
  void BOARD_POP_CHATTING_WARNING_ATTACK(int delay, CStateMachine* sender);
  void BOARD_POP_EMOTICON(int delay, CStateMachine* sender);

  // The cards that decide the play order.
  void BOARD_POP_DECISION_PLAY_TURN(int delay, CStateMachine* sender, int cardCount, int firstPlayer);
  void BOARD_DECIDED_PLAY_TURN(int delay, CStateMachine* sender, int seat, int card);
  void BOARD_DECIDED_PLAY_TURN_ANI(int delay, CStateMachine* sender);
  void BOARD_DECIDED_PLAY_TURN_ANI_END(int delay, CStateMachine* sender);

  // Popups over the game.
  void BOARD_POP_STRUCT_ASK(int delay, CStateMachine* sender, int square);
  void BOARD_POP_TAX(int delay, CStateMachine* sender, int64_t money, int64_t tax, int64_t discount);
  void BOARD_POP_TAKE_OVER(int delay, CStateMachine* sender, int64_t money, int64_t price, int64_t discount);
  void BOARD_POP_ATTACK_DEFENCE(int delay, CStateMachine* sender, int serverSeat, int card, int square, int attack);
  void BOARD_POP_TOLL_DEFENCE(int delay, CStateMachine* sender, int serverSeat, int card, int square, int64_t toll);
  void BOARD_POP_BANKRUPTCY(int delay, CStateMachine* sender, int serverSeat, int64_t debt, int loansLeft);
  void BOARD_POP_BANKLOANS(int delay, CStateMachine* sender, int serverSeat, int64_t debt, int loansLeft);
  void BOARD_POP_ISLAND_CHARGE_CHOOSE(int delay, CStateMachine* sender);
  void BOARD_POP_NOTICE(int delay, CStateMachine* sender, std::string_view layout);
  void BOARD_POP_NOTICE1(int delay, CStateMachine* sender, std::string_view nameId, std::string_view firstTextId,
                         std::string_view secondTextId);
  void BOARD_POP_CHANCECARD_NOTICE(int delay, CStateMachine* sender, std::string_view layout);
  void BOARD_POP_CHANCECARD_OPEN(int delay, CStateMachine* sender, int card, bool lookOnly, bool itemEffect);
  void BOARD_POP_CITY_INFO(int delay, CStateMachine* sender, int square);
  void BOARD_POP_BLACKHOLE_INFO(int delay, CStateMachine* sender);
  void BOARD_POP_QUIT(int delay, CStateMachine* sender);
  void BOARD_POP_AUTOPLAY(int delay, CStateMachine* sender);
  void BOARD_POP_DEL_AUTOPLAY(int delay, CStateMachine* sender);

  // Notices in the middle of the darkened board while squares are picked. Removing one leaves the dark backdrop.
  void BOARD_POP_SELECT_FREEBUILD_NOTICE(int delay, CStateMachine* sender);
  void BOARD_POP_CHANCECARD_NOTICE_BLOCK_SELECT(int delay, CStateMachine* sender, int card, int titleKind);
  void BOARD_POP_CHANCECARD_DOUBLE_SELECT_NOTICE_TRANSFER(int delay, CStateMachine* sender, int stage);
  void BOARD_POP_CHANCECARD_DOUBLE_SELECT_NOTICE_EXCHANGE(int delay, CStateMachine* sender, int stage);
  void BOARD_POP_CHANCECARD_DOUBLE_SELECT_DEL_NOTICE(int delay, CStateMachine* sender);
  void BOARD_POP_SELECT_OLYMPIC_NOTICE(int delay, CStateMachine* sender, int level);
  void BOARD_POP_DELETE_OLYMPIC_NOTICE(int delay, CStateMachine* sender);
  void BOARD_POP_MUST_SELL_FOR_TOLL(int delay, CStateMachine* sender, int serverSeat, int64_t debt, int loansLeft);
  void BOARD_MUST_SELL_FOR_TOLL_CLICK(int delay, CStateMachine* sender, int64_t saleTotal);
  void BOARD_SELECT_TOUR_NOTICE(int delay, CStateMachine* sender);
  void BOARD_DELETE_TOUR_NOTICE(int delay, CStateMachine* sender);
  void BOARD_SELECT_BLACKHOLE_NOTICE(int delay, CStateMachine* sender);
  void BOARD_DELETE_BLACKHOLE_NOTICE(int delay, CStateMachine* sender);
  void RemoveEasyRecom();

  // Dice.
  void BOARD_INVISIBLE_DICE_BTN(int delay, CStateMachine* sender);
  void BOARD_VISIBLE_DICE_BTN(int delay, CStateMachine* sender);
  void BOARD_DICE_THROW(int delay, CStateMachine* sender, int die1, int die2, int seat, bool byCard);
  void BOARD_DICE_THROW_DONE(int delay, CStateMachine* sender);
  void BOARD_USE_DICE_FUNC(int delay, CStateMachine* sender, int kind);
  using DiceFaces = std::array<int, 2>;
  QZ_PROPERTY(DiceFaces, DiceFaces);
  // Rolls the stored faces in from the seat's corner, shows their sum and tells the scene when that is over.
  void throwDice(int seat);
  // The new gauge runs at its own speed while the roll button is held.
  void replaceGauge(CCVxSpriteACT* gauge);

 private:
  struct Drag {
    bool touchDown = false;
    bool moving = false;
    bool zoomCapped = false;
    Vec2 start;
  };

  struct Flight {
    int payer = 0;
    int payee = 0;
    int64_t amount = 0;
    int departureScene = 0;
    int arrivalScene = 0;
  };

  // What lies on the table beside a player's panel.
  struct SeatProps {
    WeakRef<CUIHud> panel;
    WeakRef<CCVxSpriteACT> smallPile;
    WeakRef<CCVxSpriteACT> mediumPile;
    WeakRef<CCVxSpriteACT> largePile;
    WeakRef<CCVxSpriteACT> cardSprite;
    int shownCard = -1;  // until the seat has been looked at
  };

  void createBackground();
  void createPrizePanel();
  void createChatPopup();
  void createArrivalMark();
  void createPiece(int seat);
  void createPlayerPanel(int seat);

  void createDiceBtn();
  void preloadDice();
  void createGauge();
  void updateGauge();
  int stopGauge();
  void throwDiceEnd();
  void removeDice();

  CCVxUILayer* panelLayout(int seat) const;
  void setPrizePanelText(std::string_view control, std::string_view text);
  void hidePrizePanel();
  void restorePrizePanel();
  void refreshSeat(int seat);
  void updateHeldCard(int seat);
  void playCardUse(int seat, int card);
  void showPile(WeakRef<CCVxSpriteACT>& pile, int multiScene);
  void pickTransferTarget(int serverSeat);
  void pickTutorialSquare();
  void dragBy(Vec2 distance);
  void openPlayerInfo(int seat);
  template <class Popup, class... Args>
  void openSelectionNotice(PopupId id, const Args&... arguments);
  void enterSelectionMode();
  void endSale();

  Drag drag_;
  Flight flight_;
  std::array<SeatProps, kMaxSeats> seats_;
  bool pickingTransferTarget_ = false;
  WeakRef<cRoomChatPopup> chatPopup_;
  WeakRef<CCVxPopupX> prizePanel_;
  WeakRef<CCVxSpriteACT> arrivalMark_;
  WeakRef<CCVxSpriteACT> arrivingNotes_;

  WeakRef<DiceButtons> diceButtons_;
  WeakRef<CCVxSpriteACT> gauge_;
  bool gaugeRunning_ = false;
  bool cardThrow_ = false;
};

}  // namespace quenza
