/*
 * Opens card packs of various sizes and kinds over the current scene, pages through them and
 * checks which cards are revealed. The packs are built from cards the account was given before
 * logging in, so the client can find them by uid. A weak reference tells when the closed pack has
 * left the scene.
 */
#include "collection/cards/card_buy_scene.h"
#include "shell/scene_manager.h"
#include "tests/journeys/collection/inventory_journey.h"

namespace quenza {
namespace {

class CardPackJourney : public InventoryJourney {
 protected:
  void SetUp() override {
    // Mixes eight characters and, starting from grade 2, runs through the grades in turn. The
    // copies in cards can be altered without touching the account.
    for (int i = 0; i < 30; ++i) cards.push_back(player().grantItem(kFox + i % 8, (i + 2) % kCardGradeCount));
    logIn();
  }

  // The pack takes the first count cards, so later checks can compare against the start of the
  // same list.
  void showPack(size_t count, CardPackKind kind) {
    auto* pack = cCardBuyScene::node();
    pack->InitCardBuy(std::span(cards).first(count), kind);
    sceneManager().getCurScene()->addChild(pack, OverlayDepth::Popup);
    packLayer = pack;
  }

  // Waits for the page's buttons.
  std::vector<int64_t> revealedCards() {
    waitFor("<btn>cardback");
    std::vector<int64_t> uids;
    // Collects uids in tree order, skipping cards of hidden pages. The test below relies on this
    // order matching the pack's.
    packLayer->forEachInTree([&](Node& node) {
      if (auto* card = node.getUserData<cQuenzaItem>(); card && node.isVisibleInTree()) uids.push_back(card->uid());
    });
    return uids;
  }

  std::vector<stQUENZA_ITEM> cards;
  WeakRef<Node> packLayer;
};

TEST_F(CardPackJourney, ShowsEveryCardOfEachSize) {
  using enum CardPackKind;
  // The sizes run from a single card to all 30, with 13 as one that isn't a round number.
  const std::pair<size_t, CardPackKind> packs[] = {{1, Lucky}, {1, Normal},  {3, Normal}, {5, Rare},
                                                   {10, Gift}, {20, Normal}, {30, Rare},  {13, Normal}};
  for (const auto& [count, kind] : packs) {
    showPack(count, kind);
    tap("<btn>open");
    std::vector<int64_t> seen = revealedCards();
    shot("collection/pack_" + std::to_string(count));
    while (visible("<btn>cardnext")) {
      // Cards can't be received before the last page has been shown.
      EXPECT_FALSE(visible("<btn>Receive"));
      tap("<btn>cardnext");
      std::ranges::copy(revealedCards(), std::back_inserter(seen));
    }
    ASSERT_EQ(seen.size(), count);
    for (size_t i = 0; i < count; ++i) EXPECT_EQ(seen[i], +cards[i].uid);
    tap("<btn>Receive");
    waitUntil([&] { return !packLayer; });
  }
}

TEST_F(CardPackJourney, TurnsAndEnlargesCardsAndLeavesOutUnknownOnes) {
  // The client's inventory has no item with this uid, so the pack must leave that card out and
  // show 9 of its 10.
  cards[1].uid = 987654;
  showPack(10, CardPackKind::Rare);
  sleep(1000);
  shot("collection/pack_closed");
  tap("<btn>open");
  EXPECT_EQ(revealedCards().size(), 9);

  tap("<btn>cardback");
  sleep(1200);
  EXPECT_TRUE(visible("<scene>SclassBG"));
  shot("collection/pack_backs");
  tapCard(cards[2].uid);
  waitText("Character card");
  sleep(1200);
  shot("collection/card_popup");
  tap("<btn>ok");
  tap("<btn>Cardinven");
  waitScene(SCENE::Inventory);
}

}  // namespace
}  // namespace quenza
