// Raises one lucky item, the target, by a level at the cost of another, the material. It works on copies of the owned
// items, so it can play a result that the inventory already has. In the guide it rolls the result itself.
#pragma once

#include "collection/lucky/enhance_companions.h"
#include "collection/lucky/lucky_item_scene.h"

namespace quenza {

class CLuckyItemEnhancePopup : public CCVxPopupEx {
 public:
  enum class Order { GradeAscending = 2, GradeDescending, LevelAscending, LevelDescending };

  QZ_CREATOR(CLuckyItemEnhancePopup, node, InitLuckyItemEnhancePopup)
  bool InitLuckyItemEnhancePopup(cLuckyItemScene* scene);

  int64_t getSelected1() const { return targetUid_; }
  int64_t getSelected2() const { return materialUid_; }
  bool getHasItem1() const { return targetUid_ != lucky::kNoItem; }
  bool getHasItem2() const { return materialUid_ != lucky::kNoItem; }
  // A result is being played, or waits to be dismissed.
  bool getIsEnhance() const { return phase_ != Phase::Choosing; }
  // The listed item, or null.
  cSkillItem* GetSkillItem(int64_t uid) const;

  // A press on a listed item, with its notices and questions. The guide calls it too.
  void pick(int64_t uid);
  void UpdateItemSelected(int64_t uid, bool select);
  void UpdateSkillItems();
  void SetLuckyItemOrder(Order order);

  void RunLuckyItemEnhance();
  void SuccessedLuckyItemEnhance(int64_t uid) { playResult(uid, true); }
  void FailedLuckyItemEnhance(int64_t uid) { playResult(uid, false); }
  void FinishEnhanceResult();

  void onClosePopup() override;

  QZ_PROPERTY(cLuckyItemScene*, LuckyItemScene);
  QZ_PROPERTY(std::vector<RefPtr<cSkillItem>>, VecLuckyItemList);
  QZ_PROPERTY(Order, SortType, Order::GradeDescending);
  QZ_PROPERTY(int64_t, ResultItemUID, lucky::kNoItem);
  QZ_PROPERTY(bool, IsSuccess);
  QZ_PROPERTY(CLuckyItemEnhanceTooltip1*, ToolTip1);
  QZ_PROPERTY(CLuckyItemEnhanceTooltip2*, ToolTip2);
  QZ_PROPERTY(WeakRef<Node>, PopupConfirm);

 private:
  enum class Phase { Choosing, Effect, Result };

  static bool isGuided();
  cSkillItem* target() const { return GetSkillItem(targetUid_); }
  cSkillItem* material() const { return GetSkillItem(materialUid_); }

  // The list (enhance_popup_list.cpp).
  void SetLuckyItemList();
  void AddLuckyItemList(const cSkillItem& owned);
  void toggleOrder(Order first, Order second);
  void UpdateLuckyItemOrderUI();
  Node* makeListItem(cSkillItem& item, int scriptNum);
  void UpdateAllItemInfo();

  // The choice.
  void offerMaterial(const cSkillItem& candidate);
  void showChoice();
  void UpdateItem(std::string_view layer, cSkillItem* item);
  void SetLuckyItemEnhancePrice();
  void ShowNotice(EnhanceNotice notice);
  void ShowPopup(std::string_view question, Handler<> onYes);
  void OnCommand(Node* sender, const std::string& command);
  void OnCommandLuckyItem(Node* sender, const std::string& command);
  void OnCommandSelectedLuckyItem(Node* sender, const std::string& command);
  void onClosePressed();

  // The run (enhance_popup_run.cpp).
  void confirmRun();
  int price() const;
  int ratePerMille() const;
  void CheckLuckyItemEnhanceSuccessed();
  void playResult(int64_t uid, bool success);
  void FinishEnhance();
  void OnResult(bool success);

  int64_t targetUid_ = lucky::kNoItem;
  int64_t materialUid_ = lucky::kNoItem;
  Phase phase_ = Phase::Choosing;

  CLuckyItemEnhanceTooltip* stepHint_ = nullptr;
  WeakRef<Node> effect_;
  WeakRef<CCVxPopup> result_;
};

}  // namespace quenza
