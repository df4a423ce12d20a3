// One player's panel in a corner of the game screen: face, name, money, rank and turn time, and on the local player's
// panel the buttons for chatting and leaving.
#pragma once

#include <string>
#include <string_view>

#include "engine/layer.h"
#include "protocol/seat_state.h"

namespace quenza {

class CCVxPopupX;
class CObjectBoard;
class CStateMachine;
struct _ITEM_INFO;

class CUIHud : public Layer {
 public:
  // What setTurn takes in place of seconds.
  static constexpr int kTurnOver = -1;
  static constexpr int kTurnPaused = -2;

  QZ_NODE(CUIHud)
  static CUIHud* creatUIHud() { return node(); }
  bool init();
  // `slot` is the corner: 0 is the lower right, and the rest follow clockwise. With `blank` the panel stays empty.
  void doHud(const _ITEM_INFO* card, int serverSeat, int slot, bool blank = false);
  // Shows these at once.
  void setHud(std::string_view name, int64_t cash, int64_t total, int64_t bank, int64_t rank, bool bankrupt);
  CCVxPopupX* getLayout() const { return layout_; }
  int getSeat() const { return seat_; }

  // The panel counts towards these. The bank's money is kept but never shown.
  void setAsset(int64_t cash) { cash_.countTo(cash); }
  void setTotalAsset(int64_t total) { total_.countTo(total); }
  void setBankMoney(int64_t bank) { bank_ = bank; }
  int64_t getAsset() const { return cash_.target; }
  int64_t getTotalAsset() const { return total_.target; }

  // From 1.
  int getTurnOrderNum() const;
  void setUseRanking(bool on) { rankingOn_ = on; }
  // Compares the totals of all panels, once ranking is on.
  void setRanking();
  int getRank() const { return rank_; }

  void setTurn(int64_t seconds);
  // Seconds: what is left of the turn, and what it began with.
  float getRemainingTurnTime() const { return remainingTurnTime_; }
  float getFullTurnTime() const { return fullTurnTime_; }

  void setAutoPlayer(AutoPlayMode mode);
  void showBankruptcy();
  void setExitBtnVisible(bool visible);
  void setSelectArrowVisible(bool visible);
  void SetIsHudTouchEnable(bool enabled);
  void playEffectDoubleBooster();
  void playEffectSalaryBooster();
  void viewLuckyitemEffect(int skill);
  // A node with the lucky item's card in that layout, or an empty one for an unknown item. A timed card fades away.
  static Node* setluckyitemEffect(int skill, std::string_view scene, bool timed);

  void update(float dt);
  void onCommand(Node* sender, const std::string& command);

 private:
  // An amount whose display catches up with it in about sixteen frames.
  struct Counter {
    void countTo(int64_t value);
    // False when there was nothing left to count.
    bool calAniMoney();

    int64_t target = 0;
    int64_t shown = 0;
    int64_t step = 0;
  };

  bool isOnLeft() const { return slot_ == 1 || slot_ == 2; }
  bool isMine() const;
  void showRoomControls();
  void showCard(const _ITEM_INFO* card);
  void showColour();
  void prepareMarks();
  void showMoney();
  void showRank();
  void dimOtherPanels() const;
  void flashBooster(std::string_view control);
  void openPopup(void (CObjectBoard::*command)(int, CStateMachine*));
  void onPanelTapped();
  void leaveRoom();

  WeakRef<CCVxPopupX> layout_;
  int serverSeat_ = 0;
  int seat_ = 0;
  int slot_ = 0;
  int colour_ = 0;
  Counter cash_;
  Counter total_;
  int64_t bank_ = 0;
  int rank_ = 0;
  int shownRank_ = 0;
  bool rankingOn_ = false;
  float remainingTurnTime_ = 0;
  float fullTurnTime_ = 0;
};

}  // namespace quenza
