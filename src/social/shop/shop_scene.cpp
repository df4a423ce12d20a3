/*
 * Shows the shop as one horizontal list whose content follows the scene's state: either the
 * categories or the item cards of one category. StartScene takes the state that was left in
 * global(), and UpdateState rebuilds the title and the list from it, so a change of state discards
 * the old slots. Buttons arrive by name through OnCommand, and going back passes through the stack
 * of previous scenes in global(). The shop popup hangs under the root and is found again by its
 * tag.
 */
#include "social/shop/shop_scene.h"

#include "collection/help/card_status_info_popup.h"
#include "lobby/lobby_scene.h"
#include "net/net.h"
#include "shell/dialogs/web_view_popup.h"
#include "shell/lobby_tags.h"
#include "shell/scene_manager.h"
#include "shell/web_pages.h"
#include "social/shop/shop_category_scene.h"
#include "social/shop/shop_item_scene.h"
#include "social/shop/shop_pop_up.h"
#include "state/account_facts.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/localize_manager.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "ui/command_table.h"
#include "widgets/clipping_scroll_layer.h"
#include "widgets/plain_popup.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {
namespace {

constexpr Vec2 kCouponPosition{0, 42};
constexpr Rect kListArea{22, 52, 760, 375};
constexpr Size kCategoryMargin{20, 5};
constexpr Size kCardMargin{15, 13};
constexpr int kShelfGap = 10;
constexpr int kCardInfoDepth = 2;
constexpr int kPopUpDepth = 5;

// By ShopState, from 1.
constexpr std::array kTitles{ScreenTitle::Shop,  ScreenTitle::Coins, ScreenTitle::Money,     ScreenTitle::Clovers,
                             ScreenTitle::Cards, ScreenTitle::Dice,  ScreenTitle::LuckyItems};

// Fills the upper of two rows first. The first slot's layout gives the size of all.
template <class Slot>
Node* inTwoRows(const std::vector<Slot*>& slots, Size margin) {
  Node* content = Node::node();
  // An empty shelf, or a first slot without a layout, gives a content node that has no children.
  const CCVxUILayer* first = slots.empty() ? nullptr : slots.front()->getUILayer();
  if (!first) return content;
  const Size art = first->getLayoutBounds().size;
  // Whole-number cells keep the slot positions, which are multiples of them, whole as well.
  const Size cell{std::trunc(art.width + margin.width), std::trunc(art.height + margin.height)};
  // Rounds up, so the upper row takes the odd slot: 7 slots give 4 columns, with indices 0 to 3
  // above and 4 to 6 below.
  const int columns = (std::ssize(slots) + 1) / 2;
  for (int index = 0; Slot * slot : slots) {
    const int row = index / columns;
    slot->setContentSize(cell);
    slot->setPosition(cell.width * (index % columns), cell.height * (1 - row));
    slot->setIsVisible(false);  // the list shows those in view
    content->addChild(slot);
    ++index;
  }
  content->setContentSize({cell.width * columns, cell.height * 2});
  return content;
}

void fetchItemOverrides() {
  // CheckSPointEvent() also undoes an override whose event has ended, so this test can restore the
  // items even when nothing is requested. Until the item change is marked as made, each rebuild of
  // the list asks the server again.
  if (!global().CheckSPointEvent(EventKind::ItemOverride) || global().getIsSPointItemChange()) return;
  cNet::sharedClass()->SendCS_CHAGE_ITEMMODIFYINFO();
  if (cLobbyScene* lobby = lobbyScene()) lobby->setWillShowSPointTag(AwaitedPopup::None);
}

}  // namespace

bool cShopScene::init() {
  if (!cSceneBase::init()) return false;
  BuildBaseUI("lobbyBg_3", "myInforBg", {this, &cShopScene::OnCommand});
  if (isFeatureOn(eLOCALIZE_FUNCID::Coupon)) addCornerButton("coupon", kCouponPosition, Child::Coupon);
  addCornerButton("card_info", {}, kNoTag);
  return true;
}

void cShopScene::addCornerButton(std::string_view layout, Vec2 position, Tag tag) {
  auto* button = CCVxUILayerEx::simpleUI(kLobbyBackgroundFile, layout);
  if (!button) return;
  button->setCommandTarget(this, &cShopScene::OnCommand);
  button->setPosition(position);
  getRoot()->addChild(button, 0, tag);
}

void cShopScene::StartScene() {
  // The button exists only where the coupon feature is on, hence the test for null.
  if (Node* coupon = getRoot()->getChildByTag(Child::Coupon)) coupon->setIsVisible(hasSocialPoints());

  // The request is used once: it is read and then cleared, so a later start that asks for nothing
  // shows the categories and not this shelf again.
  const auto wanted = static_cast<ShopState>(global().getGotoState());
  global().setGotoState(0);
  UpdateState(wanted);
}

void cShopScene::UpdateState(ShopState state) {
  const bool isShelf = state > ShopState::Categories && state <= ShopState::LastShelf;
  // Whatever is not a shelf becomes Categories. A request of 0 therefore cannot push the index
  // into kTitles below zero.
  setState(isShelf ? state : ShopState::Categories);
  UpdateTitle(kTitles[returnState() - 1]);

  // The old list goes first, since the new one carries the same tag.
  getRoot()->removeChildByTag(Child::List);
  auto* list = cClippingScrollLayer::CreateClippingScrollLayer(Child::List, ScrollType::Horizontal, kListArea,
                                                               isShelf ? makeShelf(state) : makeCategories(), nullptr,
                                                               isShelf ? kShelfGap : 0);
  list->setTouchEnable(isShelf);
  getRoot()->addChild(list);
  fetchItemOverrides();
}

Node* cShopScene::makeCategories() {
  std::vector<cShopCategoryScene*> slots;
  for (const ShopCategory category : kShopCategories) {
    slots.push_back(makeFilled(&cShopCategoryScene::InitCategory, category, this));
  }
  return inTwoRows(slots, kCategoryMargin);
}

Node* cShopScene::makeShelf(ShopState state) {
  // The shelves follow ShopState::Coins in the order of ShopCategory: Coins gives category 0, and
  // the state after it gives 1. Both enums must keep the same order.
  const ShopCategory category{static_cast<int>(state) - static_cast<int>(ShopState::Coins)};
  std::vector<cShopItemScene*> cards;
  for (const _ITEM_INFO* item : inventory().GetShopItemListDisplayOrder(category)) {
    cards.push_back(makeFilled(&cShopItemScene::InitItemShop, item, this, false));
  }
  return inTwoRows(cards, kCardMargin);
}

cShopPopUp* cShopScene::openPopUp() const { return getRoot()->getChildByTag<cShopPopUp>(Child::PopUp); }

void cShopScene::ShowPopUp(ShopPopupType type, const _ITEM_INFO* item, bool) {
  const cShopPopUp* open = openPopUp();
  // A popup that is already closing does not count, so a new confirmation can open while the old
  // one goes away.
  if (open && !open->isClosing() && type == ShopPopupType::Buy && open->getPopupType() == type) return;
  getRoot()->removeChildByTag(Child::PopUp);

  auto* popup = makeFilled(&cShopPopUp::InitShopPopUp, this, type, item, false);
  popup->setParentSceneID(SCENE::Shop);
  getRoot()->addChild(popup, kPopUpDepth, Child::PopUp);
}

void cShopScene::SelectGiftFriend(std::string_view uid) {
  // Kept in global() as well, so the choice is not lost when no popup is open to take it.
  global().setSelectGiftFriendUID(std::string(uid));
  if (cShopPopUp* popup = openPopUp()) popup->SelectGiftFriend(uid);
}

void cShopScene::OnCommand(Node* sender, const std::string& command) {
  static const CommandTable<cShopScene> kCommands{
      {"<btn>lobbyBack", &cShopScene::OnLobbyBackBtn},
      {"<btn>lobbyExit", &cShopScene::leave},
      {"<btn>coupon", &cShopScene::showCouponPage},
      {"<btn>cardInfo", &cShopScene::showCardInfo},
  };
  // Sounds before the dispatch, because a handler may leave the scene.
  playEffect(SE::Click);
  kCommands.dispatch(this, sender, command);
}

void cShopScene::keyBackClicked() { OnLobbyBackBtn(); }

void cShopScene::OnLobbyBackBtn() {
  // The scene given here is only the fallback for an empty stack. From a shelf that is the shop
  // itself, restarted with its categories; from the categories it is the lobby.
  if (global().getIsRoomMove() || getState() == ShopState::Categories) return global().PrevScene(SCENE::Lobby);
  global().PrevScene(SCENE::Shop, static_cast<int>(ShopState::Categories));
}

void cShopScene::leave() {
  // During a room move the stack of previous scenes decides where to go; otherwise this asks for
  // the lobby directly, whatever the stack holds.
  if (global().getIsRoomMove()) return global().PrevScene(SCENE::Lobby);
  changeScene(SCENE::Lobby);
}

void cShopScene::showCouponPage() { cWebViewPopup::ShowWebViewPopup(couponUrl(), Child::CouponPage); }

void cShopScene::showCardInfo() {
  addChild(makeFilled(&cCardStatusInfoPopup::InitCardStatusInfo, HelpTab::First), kCardInfoDepth);
}

}  // namespace quenza
