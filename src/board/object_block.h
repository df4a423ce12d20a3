// One square of the board: its place, its record, the choice that a tap on it makes, and everything drawn on it.
// Structures and most effects are children of the board, at depths that let near squares cover far ones.
#pragma once

#include <memory>
#include <optional>
#include <span>

#include "board/square_kinds.h"
#include "board/state_machine.h"
#include "protocol/struct_info.h"

namespace quenza {

class CCVxResizablePopupEx;
class CCVxUILayer;
class CObjectPlayer;
class SquareStatus;
struct stMapRgnInfo;
struct stRGN_INFO;

// The even-odd crossing test.
bool InsidePolygon(std::span<const Vec2> corners, Vec2 point);

class CObjectBlock : public CStateMachine {
 public:
  static constexpr int kOwnSide = -1;
  static constexpr int kOwnersColour = -1;

  CObjectBlock();
  ~CObjectBlock() override;
  QZ_NODE(CObjectBlock)
  bool init();
  // Null when the map has no such square. The board then sets the three depths and sends BLOCK_INIT, which leaves the
  // square Idle, or Initialising when its layout is missing.
  static CObjectBlock* createBlock(int mapKind, int index);
  QZ_PROPERTY(int, Depth);
  QZ_PROPERTY(int, StructTagBase);
  QZ_PROPERTY(int, EffectTagBase);

  // Place.
  int getIndex() const { return index_; }
  int getMapKind() const { return mapKind_; }
  int getSideLength() const { return sideLength_; }
  int getSideNumber() const { return index_ / sideLength_; }
  bool isCorner() const { return index_ % sideLength_ == 0; }
  bool isTopBlock() const { return index_ >= sideLength_ && index_ <= 3 * sideLength_; }
  bool isBottomBlock() const { return !isTopBlock(); }
  bool isLookingToLeftBlock() const { return !isCorner() && getSideNumber() % 2 == 1; }
  bool isLookingToRightBlock() const { return !isCorner() && getSideNumber() % 2 == 0; }
  bool isLeftBlock() const { return index_ < 2 * sideLength_; }
  bool isRightBlock() const { return index_ > 2 * sideLength_; }
  Vec2 getBlockOriginByBoard() const { return getPosition(); }
  // Where pieces stand.
  Vec2 getBlockCenterByBlock() const;
  Vec2 getBlockCenterByBoard() const;
  // Where a piece sinks into the square's open black hole, or leaves its white hole, in the square's own space.
  Vec2 getBlackHolePoint() const;
  Vec2 getWhiteHolePoint() const;

  // Record and prices. What the square shows follows the record within a few frames.
  QZ_RECORD_PROPERTY(stSTRUCT_INFO, StructInfo);
  // The square's row of the rule tables at the room's stake.
  const stRGN_INFO& getRule() const;
  int GetBlackHoleValue() const { return m_StructInfo.blackHole; }
  void SetBlackHoleValue(Tag hole) { m_StructInfo.blackHole = static_cast<uint8_t>(hole); }
  int64_t getBlockRealTollPrice() const;
  // What that player's own abilities leave of it.
  int64_t getTollFor(int seat) const;
  int64_t getBlockRealSellPrice() const;
  // With and without the local player's discount.
  int64_t getRealStructPrice(enPROPERTY_KIND kind) const;
  int64_t getDefaultStructPrice(enPROPERTY_KIND kind) const;

  // What is shown.
  CCVxSpriteACT* getMainSprite() const { return mainSprite_; }
  CCVxSpriteACT* getEventSprite() const { return eventSprite_; }
  float getTollMultiplier() const;
  // A festival is announced, so its mark waits for BLOCK_EFFECT_FESTIVAL.
  QZ_PROPERTY(bool, FestivalPending);
  bool isMarkedForSale() const { return markedForSale_; }

  // States and taps.
  static void changeStateOfAll(SquareState state);
  void Enter() override;
  void Execute() override;
  void Exit() override;
  void clickBlock();
  bool ccTouchBegan(const Touch& touch) override;
  void ccTouchMoved(const Touch& touch) override;
  void ccTouchEnded(const Touch& touch) override;
  void ccTouchCancelled(const Touch& touch) override;

  // The chance card whose target is being picked. Seats are the server's.
  static inline int m_AttackerSvrPNum = 0;
  static inline int m_AttackGKNum = 0;
  static inline int m_AttackUserNum = 0;
  static inline bool m_AttackFlag = false;
  static inline int m_MyRgnNum = 0;
  static inline int m_targetServerPNum = 0;
  static inline int m_TargetRgnNum = 0;
  static void sendAttack();

  // Commands. Each takes a delay in milliseconds and the sender first.
  void BLOCK_INIT(int delay, CStateMachine* sender);
  void BLOCK_IDLE(int delay, CStateMachine* sender);
  void BLOCK_SELECT_OLYMPIC(int delay, CStateMachine* sender);
  void BLOCK_SELECT_FREE_BUILD(int delay, CStateMachine* sender);
  void BLOCK_DONT_TOUCH_ME(int delay, CStateMachine* sender);
  void BLOCK_SELECT_CHANCECARD_ATTACK(int delay, CStateMachine* sender, int attackerServerSeat, int card);
  void BLOCK_SELECT_CHANCECARD_TRANSFERCITY(int delay, CStateMachine* sender, int attackerServerSeat, int card);
  void BLOCK_SELECT_CHANCECARD_CHANGECITY(int delay, CStateMachine* sender, int attackerServerSeat, int card);

  void BLOCK_BUILD_LAND(int delay, CStateMachine* sender, int colour, StructMode mode);
  void BLOCK_BUILD_VILLA(int delay, CStateMachine* sender, int colour, StructMode mode);
  void BLOCK_BUILD_BUILDING(int delay, CStateMachine* sender, int colour, StructMode mode);
  void BLOCK_BUILD_HOTEL(int delay, CStateMachine* sender, int colour, StructMode mode);
  // A new landmark takes the colour of the owner in the record, whatever `colour` says.
  void BLOCK_BUILD_LANDMARK(int delay, CStateMachine* sender, int colour, StructMode mode);
  void BLOCK_DESTROY_LAND(int delay, CStateMachine* sender, int colour, StructMode mode);
  void BLOCK_DESTROY_VILLA(int delay, CStateMachine* sender, int colour, StructMode mode);
  void BLOCK_DESTROY_BUILDING(int delay, CStateMachine* sender, int colour, StructMode mode);
  void BLOCK_DESTROY_HOTEL(int delay, CStateMachine* sender, int colour, StructMode mode);
  void BLOCK_DESTROY_LANDMARK(int delay, CStateMachine* sender, int colour, StructMode mode);
  // The command of that kind among the ten above.
  void buildStruct(int delay, CStateMachine* sender, enPROPERTY_KIND kind, int colour, StructMode mode);
  void destroyStruct(int delay, CStateMachine* sender, enPROPERTY_KIND kind, int colour, StructMode mode);
  void BLOCK_UPDATE_STRUCT_COLOR(int delay, CStateMachine* sender, int colour);
  void BLOCK_REFRESH(int delay, CStateMachine* sender);

  void BLOCK_OPEN_FESTIVAL(int delay, CStateMachine* sender);
  void BLOCK_OPEN_OLYMPIC(int delay, CStateMachine* sender);
  void BLOCK_OPEN_BIGFESTIVAL(int delay, CStateMachine* sender);
  void BLOCK_DELETE_OLYMPIC(int delay, CStateMachine* sender);
  void BLOCK_DELETE_ALL_FESTIVAL(int delay, CStateMachine* sender);
  void BLOCK_EFFECT_FESTIVAL(int delay, CStateMachine* sender);
  void BLOCK_EFFECT_OLYMPIC(int delay, CStateMachine* sender);
  void BLOCK_EFFECT_BLOCK_FIREWORKS(int delay, CStateMachine* sender);
  void BLOCK_MONOPOLY(int delay, CStateMachine* sender);
  void BLOCK_MONOPOLY_TEXT(int delay, CStateMachine* sender);
  void BLOCK_DELETE_MONOPOLY(int delay, CStateMachine* sender);

  void BLOCK_EFFECT_OLYMPIC_BLOCK(int delay, CStateMachine* sender);
  void BLOCK_EFFECT_END_OLYMPIC(int delay, CStateMachine* sender);
  void BLOCK_DELETE_EFFECT_OLYMPIC(int delay, CStateMachine* sender);
  void BLOCK_EFFECT_ISLAND(int delay, CStateMachine* sender);
  void BLOCK_DELETE_EFFECT_ISLAND(int delay, CStateMachine* sender);
  void BLOCK_EFFECT_TOUR(int delay, CStateMachine* sender);
  void BLOCK_EFFECT_WAITING_TOUR(int delay, CStateMachine* sender);
  void BLOCK_EFFECT_START_TOUR(int delay, CStateMachine* sender);
  void BLOCK_DELETE_EFFECT_START_TOUR(int delay, CStateMachine* sender);

  void BLOCK_EFFECT_SALARY(int delay, CStateMachine* sender, int64_t money, int seat);
  void BLOCK_EFFECT_TOLLS(int delay, CStateMachine* sender, int payerSeat, int64_t paid);
  void BLOCK_LUCKY_EFFECT(int delay, CStateMachine* sender, int value, int skill, int64_t amount);

  void BLOCK_EFFECT_CHANCECARD_ICON(int delay, CStateMachine* sender, int icon);
  void BLOCK_TINT_TO(int delay, CStateMachine* sender, int durationMs, uint8_t red, uint8_t green, uint8_t blue);
  void BLOCK_OPCITY_TO(int delay, CStateMachine* sender, int durationMs, uint8_t opacity);
  void BLOCK_EFFECT_ODD_EVEN(int delay, CStateMachine* sender, bool on);
  void BLOCK_GAMEOVER_WARNING(int delay, CStateMachine* sender, WarningFlash flash);
  void BLOCK_EARTHQUAKE_BOUNCE(int delay, CStateMachine* sender);
  // Without a duration the bubble stays until it is replaced or deleted.
  void BLOCK_ALARM(int delay, CStateMachine* sender, int bubble, int durationMs);
  void BLOCK_DELETE_ALARM(int delay, CStateMachine* sender);
  void BLOCK_DELETE_ALLPLAYER_ALARM(int, CStateMachine*) {}
  void BLOCK_RECOM(int delay, CStateMachine* sender, int colour);
  void BLOCK_EASY_RECOM(int delay, CStateMachine* sender);

  // Structures.
  void refresh();
  void changeStructColor(int colour);
  void setLandMarkColor(CCVxSprite* sprite, int colour) const;
  // Levels are 1 to 3, sides 1 to 4.
  CCVxSpriteACT* getResortSpr(ResortPhase phase, int colour, int level, int side = kOwnSide) const;
  // `parts` is a mask of SquarePart.
  void changeStructOpacity(unsigned parts, float seconds, uint8_t opacity);

  // Animations.
  void blockUp(bool blink);
  void blockPosOrigin();
  void blockBounce();
  void blockEarthquake();
  static Action* blockEarthquakeAction();
  void blockTint(float seconds, Color3 colour, bool withPieces);
  void blockTintNormal(float seconds);
  void blockOpacityNormal(float seconds);
  CCVxResizablePopupEx* alarmMessage(int bubble) const;
  void delAlarmMessage();

 private:
  friend class SquareStatus;

  // Tags and depths on the board, from the structure tag base and from the effect tag base.
  enum class StructSlot { Front, NearStatus, Land, Hotel, Building, Villa, Landmark, Above };
  enum class EffectSlot { Back, FarStatus, EventMark, Above, SaleTag, TappedSaleTag };
  struct Structure;
  enum class StructPhase { Start, Keep, End, Release };

  // Tags of the square's own children, and of actions.
  static constexpr int kMonopolyTag = 10000;
  static constexpr int kWaveTag = 10001;
  static constexpr int kBlinkAction = 100;
  static constexpr int kRaiseAction = 101;

  bool initBlock();
  void initBlockObjPosition();
  bool isTourist() const;

  int slot(StructSlot slot) const { return m_StructTagBase + static_cast<int>(slot); }
  int slot(EffectSlot slot) const { return m_EffectTagBase + static_cast<int>(slot); }
  int nearOrFar(int near, int far) const { return isBottomBlock() ? near : far; }
  int abovePieces() const;
  Node* boardChild(int tag) const;
  void addToBoard(Node* node, int depth, int tag = kNoTag) const;
  void removeFromBoard(int tag) const;
  // Plays a multi-scene once, at a point of the board.
  void playOnBoard(std::string_view file, std::string_view name, Vec2 position, int depth) const;
  // The board's children that belong to the square and are in the mask of SquarePart.
  std::vector<Node*> partsOnBoard(unsigned parts) const;
  // The main sprite and all of those.
  std::vector<Node*> allParts() const;
  std::vector<CObjectPlayer*> piecesHere() const;
  Vec2 restingPlaceOf(const Node& part) const;
  void reOrderBlockEffect(CCVxSpriteACT* sprite) const;

  bool containsTouch(const Touch& touch) const;
  void flashTap();
  void beginCardPick(SquareState state, int attackerServerSeat, int card);
  void pickTarget();
  void pickCityToTransfer();
  void pickOwnCityToExchange();
  void toggleSale();
  void showSaleTag(int depth);
  void removeSaleTag();
  void fadeEventSprite(uint8_t opacity);
  void blinkTile(Color3 colour, float seconds, int times);
  void showSelectionMark();

  static std::span<const Structure> structures();
  static const Structure& structureOf(enPROPERTY_KIND kind);
  void manageStruct(enPROPERTY_KIND kind, int colour, bool build, StructMode mode);
  void raiseStruct(const Structure& structure, int colour, StructMode mode);
  void removeStruct(const Structure& structure, int colour, StructMode mode);
  void abductStruct(const Structure& structure);
  CCVxSpriteACT* makeStructSprite(const Structure& structure, StructPhase phase, int colour, int resortLevel) const;
  void placeStructSprite(const Structure& structure, CCVxSpriteACT* sprite) const;
  void refreshEventMarks();
  void openEventMark(std::string_view effect);
  void keepEventSprite(CCVxSpriteACT* sprite);
  void showHeadline(std::string_view name, float height);

  // The show of a corner: `opening` plays once, if there is one, and then `kept` loops.
  CCVxSpriteACT* openShow(std::string_view file, std::string_view opening, std::string_view kept, int tag);
  bool hasShow() const;
  void removeShow();

  int mapKind_ = 0;
  int index_ = 0;
  int sideLength_ = 1;
  Vec2 basePoint_;
  std::array<Vec2, kPropertyKindCount> structPoints_{};
  int64_t enteredMs_ = 0;            // When the present state began.
  std::optional<int> touchedState_;  // The state in which the finger came down on it.
  bool markedForSale_ = false;
  int shownResortLevel_ = 0;
  WeakRef<CCVxSpriteACT> mainSprite_;
  WeakRef<CCVxSpriteACT> eventSprite_;  // the kept festival or monopoly effect
  WeakRef<Node> selectionMark_;
  WeakRef<Node> advisorsMark_;
  WeakRef<Node> saleTag_;
  WeakRef<CCVxUILayer> alarm_;
  std::unique_ptr<SquareStatus> status_;
};

}  // namespace quenza
