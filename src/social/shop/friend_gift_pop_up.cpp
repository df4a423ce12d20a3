/*
 * Lets the player choose an item from the shop to give to a friend. offerGiftFor() is the way in:
 * it stores the friend's id in the global state and adds the popup to the lobby.
 * InitFriendGiftPopUp() reads that id back for the title and fills a horizontal list with the
 * giftable items of each shop category.
 */
#include "social/shop/friend_gift_pop_up.h"

#include "lobby/lobby_scene.h"
#include "shell/scene_manager.h"
#include "social/shop/shop_item_scene.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "widgets/list_content.h"
#include "widgets/plain_popup.h"

namespace quenza {
namespace {

constexpr auto kTitle = "shopGiftFor";
constexpr auto kListArea = "<layer>list";
constexpr float kCardGap = 12;
constexpr int kPopUpTag = 6;
constexpr int kPopUpDepth = 6;

// The cards of the categories differ in width, so the widest gives the size of all.
Node* makeGiftableCards() {
  std::vector<Node*> cards;
  Size cell;
  for (const ShopCategory category : kShopCategories) {
    for (const _ITEM_INFO* item : inventory().GetShopItemListDisplayOrder(category)) {
      auto* card = item->giftable ? makeFilled(&cShopItemScene::InitItemShop, item, nullptr, true) : nullptr;
      // A card without its UI layer is left out, since its size could not be measured.
      if (!card || !card->getUILayer()) continue;
      // Takes the whole size of the widest card, height included. Of cards 120, 150 and 150 wide,
      // the second decides, because an equal width does not replace it.
      if (const Size size = card->getUILayer()->getLayoutBounds().size; size.width > cell.width) cell = size;
      cards.push_back(card);
    }
  }
  return createListContent(cards, {.type = ScrollType::Horizontal, .cell = cell, .spacing = kCardGap});
}

}  // namespace

bool cFriendGiftPopUp::init() {
  if (!initWithMultiSceneOfFile(kLobbyPopupFile, "friendGift")) return false;
  m_bClaimOutsideTouch = true;
  setCommandTarget(this, &cFriendGiftPopUp::OnCommand);
  return true;
}

void cFriendGiftPopUp::InitFriendGiftPopUp() {
  // The friend may not be found, in which case the title is written with an empty name.
  const cFriendInfo* receiver = global().GetFriendInfo(global().getSelectGiftFriendUID());
  setTextFitted("<text>title", trf(kTitle, receiver ? receiver->getName() : ""));
  Node* cards = makeGiftableCards();
  // Counted on the finished content, so it also covers items that were skipped because their card
  // could not be built.
  setControlVisible("<text>empty", cards->getChildrenCount() == 0);
  const Rect view{{}, getControlSize(kListArea)};
  setControlChild(kListArea, cClippingScrollLayer::CreateClippingScrollLayer(0, ScrollType::Horizontal, view, cards));
}

void cFriendGiftPopUp::OnCommand(Node*, const std::string& command) {
  playEffect(SE::Click);
  if (command == "<btn>closeBtn") closePopup();
}

void offerGiftFor(std::string_view friendId) {
  global().setReserveFriendInvitePopup(false);
  sceneManager().BuildFriendInvite(false);
  // Has to come before the popup is made, because its fill reads this id for the title. Without a
  // lobby the id is still stored, but no popup appears.
  global().setSelectGiftFriendUID(std::string(friendId));
  if (cLobbyScene* lobby = lobbyScene()) {
    lobby->addChild(makeFilled(&cFriendGiftPopUp::InitFriendGiftPopUp), kPopUpDepth, kPopUpTag);
  }
}

}  // namespace quenza
