// What follows a purchase or a gift, on whichever screen is shown.
#include "collection/cards/card_buy_scene.h"
#include "collection/dice/inventory_dice_scene.h"
#include "collection/inventory/inventory_scene.h"
#include "collection/skins/inventory_skin.h"
#include "net/net.h"
#include "protocol/message_table.h"
#include "protocol/replies/shop_replies.h"
#include "shell/dialogs/message_box.h"
#include "shell/lobby_tags.h"
#include "shell/scene_manager.h"
#include "social/events/dice_psy_test_result_popup.h"
#include "social/shop/shop_scene.h"
#include "state/global.h"
#include "state/inventory.h"
#include "widgets/plain_popup.h"

namespace quenza {
namespace {

constexpr auto kSkinBoughtText = "s3432";
constexpr int kPackOpeningDepth = 2;
constexpr std::array kScreensThatSell{SCENE::Shop, SCENE::InventoryDice, SCENE::MatchMode, SCENE::Match, SCENE::Room};

void openPack(cSceneBase& screen, const _ITEM_INFO& pack, std::span<const stQUENZA_ITEM> cards) {
  screen.addChild(makeFilled(&cCardBuyScene::InitCardBuy, cards, pack.packKind), kPackOpeningDepth,
                  ScreenPopup::CardPack);
}

void announceSkin() {
  auto* collection = sceneManager().current<cInventoryScene>();
  // The list is refreshed only while the skin page is on view, but the notice appears on any
  // screen.
  if (collection && collection->isShowing(InventoryPage::Skin)) collection->getSkin()->UpdateSkinList();
  cMessageBox::ShowMessageBox(BoxType::Ok, kSkinBoughtText);
}

void announceGoods(cSceneBase& screen, const _ITEM_INFO& item, std::span<const stQUENZA_ITEM> received) {
  if (std::ranges::count(kScreensThatSell, screen.getSceneID()) == 0) return;
  if (auto* dice = sceneManager().current<cInventoryDiceScene>()) dice->UpdateDiceScene();
  screen.ShowPopUp(ShopPopupType::Success, &item);
  // Dice bought outside the shop are put to use at once: the server is asked to equip the first
  // one received. In the shop the purchase ends with the success popup.
  if (item.type != ItemType::Dice || screen.getSceneID() == SCENE::Shop) return;

  if (auto* test = screen.getRoot()->getChildByTag<cDicePsyTestResultPopup>(kDiceTestResultTag)) test->checkBuyDice();
  // Guards received[0] below.
  if (received.empty()) return;
  cNet::sharedClass()->SendCS_EQUIP_QUENZA_ITEM(myUser().userNumber, static_cast<int>(item.type), received[0].uid);
}

void conclude(cSceneBase& screen, const _ITEM_INFO* item, const SC_RESULT_BUY_QUENZA_ITEM& reply) {
  // A null item becomes None, which returns from the switch, so the other cases may dereference
  // item.
  const ItemType type = item ? item->type : ItemType::None;
  // Cards and skins that have come were bought, whatever the result says.
  const bool arrived = (type == ItemType::CardPack || type == ItemType::Skin) && !reply.items.empty();
  // With a failed result and one item in the reply, a card pack still opens, while dice lead to
  // the error popup.
  if (!reply.succeeded() && !arrived) return screen.ShowPopUp(ShopPopupType::Error, item);
  switch (type) {
    case ItemType::None: return;
    case ItemType::CardPack: return openPack(screen, *item, reply.items);
    case ItemType::Skin: return announceSkin();
    default: return announceGoods(screen, *item, reply.items);
  }
}

}  // namespace

void showShopPopUpHere(ShopPopupType type, const _ITEM_INFO* item, bool sale) {
  if (cSceneBase* screen = sceneManager().getCurScene()) screen->ShowPopUp(type, item, sale);
}

void cShopScene::OnReceive(Packet& packet) {
  static const MessageTable<cShopScene> kMessages{&cShopScene::onItemBought, &cShopScene::onGiftSent};
  kMessages.dispatch(*this, packet);
}

void cShopScene::onItemBought(const SC_RESULT_BUY_QUENZA_ITEM& reply) {
  // The items are stored before anything is shown, because the screens that conclude() refreshes
  // should find them in the inventory.
  for (const stQUENZA_ITEM& owned : reply.items) inventory().AddItem(owned);
  // The current screen need not be this scene: the reply is handled here, but its outcome is shown
  // where the player is now.
  if (cSceneBase* screen = sceneManager().getCurScene()) conclude(*screen, global().GetItemInfo(reply.itemId), reply);
  UpdateBaseUI();
}

void cShopScene::onGiftSent(const GiftSentReply& reply) {
  // The item is not taken from the reply but from the selection in global(), which must therefore
  // stay unchanged until the reply arrives.
  ShowPopUp(reply.sent ? ShopPopupType::GiftSent : ShopPopupType::Error, global().GetItemInfoForSelectItemUID());
}

}  // namespace quenza
