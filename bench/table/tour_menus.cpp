// The tour's way through the hub, the collection, the shop and matching.
#include "bench/table/tour.h"
#include "rules/collection_records.h"
#include "server/account/account.h"
#include "shell/scene_manager.h"

namespace quenza::bench {
namespace {

constexpr int kCards = 200;
constexpr int kFirstCard = 40001;
constexpr int kCharacters = 7;
constexpr int kFirstLuckyItem = 41;
constexpr int kLuckyItems = 10;
constexpr int kGlanceMs = 500;
constexpr int kUpgradeMs = 4000;

}  // namespace

void Tour::furnishAccount() {
  server::Account& player = server().player();
  // Items count as cards if their number divided by 1000 gives 40, so 40001 to 40999 all do.
  const auto isCard = [](const auto& item) { return item.second.itemId / 1000 == kFirstCard / 1000; };
  // Only fills up to 200: the count starts at the cards that the account already has, and nothing
  // is granted if they are enough.
  for (auto count = std::ranges::count_if(player.items, isCard); count < kCards; ++count) {
    // Walks through the characters and the grades in turn. A count of 8 gives card 40002, as 8 % 7
    // is 1.
    player.grantItem(kFirstCard + count % kCharacters, count % kCardGradeCount);
  }
  for (int item = 0; item < kLuckyItems; ++item) player.grantLuckyItem(kFirstLuckyItem + item, 0);
  player.user.money = kEndlessCash;
  // For the errand with the free boxes, which taps the ticket's button.
  player.user.freeBoxTickets = 1;
}

// Each errand is one visit, so its figure is the longest frame over all its buttons. The buttons
// are tapped in order, as a later one may exist only once an earlier one has opened its popup.
void Tour::run(std::initializer_list<Errand> errands) {
  for (const Errand& errand : errands) {
    visit(errand.place, [&] {
      for (const std::string_view button : errand.buttons) {
        tap(button);
        // A button can lead to another scene, so the next tap waits until the id is no longer 0.
        waitUntil([&] { return sceneId() != 0; }, errand.place);
        // Gives the popup half a second to open before the next button is tapped.
        sleep(kGlanceMs);
      }
    });
  }
}

void Tour::returnToHub() {
  // A visit of its own, so that rebuilding the hub is not charged to the screen before or after
  // it.
  visit("the way back to the hub", [&] {
    changeScene(SCENE::Lobby);
    waitScene(SCENE::Lobby);
  });
}

void Tour::visitHubPopups() {
  // These errands all start from the hub and follow each other without a return to it, so a popup
  // left open could be in the way of the next.
  run({{"the mail", {"<btn>Mail", "<btn>item", "<btn>close"}},
       {"the free boxes", {"<btn>freeTicket", "<btn>normal", "<btn>?_1", "<btn>ok", "<btn>close"}},
       {"the ranking's rules", {"<btn>rankingInfo", "<btn>close"}},
       {"the world ranking", {"<btn>TabRanking_ALL", "<btn>BestRANK", "<btn>TabRanking"}},
       {"the profile", {"<btn>mySlot", "<btn>total", "<btn>exit"}},
       {"the events", {"<btn>event", "<btn>close"}},
       {"the settings", {"<btn>menu", "<btn>close"}}});
}

void Tour::visitCollection() {
  // The cards come from furnishAccount, and the later errands go on in the screen that the first
  // one opens. The order matters, since composing and upgrading change the list.
  run({{"the list of 200 cards", {"<btn>Inventory"}},
       {"the skins", {"<btn>skin"}},
       {"the card composition",
        {"<btn>Compose", "<btn>Latest", "<btn>bg#0", "<btn>bg#1", "<btn>compose", "<btn>yesBtn", "<btn>ok"}},
       {"the card upgrade",
        {"<btn>Cardenchant", "<btn>bg#3", "<btn>cardselect", "<btn>cardall", "<btn>ok", "<btn>enchant",
         "<btn>yesBtn"}}});
  // The last tap above starts the upgrade. Its effect gets a place of its own and 4 seconds to
  // run.
  visit("the upgrade's effect", [&] { sleep(kUpgradeMs); });
  returnToHub();
  run({{"the dice", {"<btn>Dice", "<btn>upgrade", "<btn>okBtn"}}});
  returnToHub();
  run({{"the lucky items", {"<btn>Lucky"}},
       {"a lucky box", {"<btn>Luckyitem", "<btn>gacha_Nomal", "<btn>yesBtn", "<btn>capsule"}}});
  returnToHub();
}

void Tour::visitShop() {
  // Buys with the money from furnishAccount and then opens the pack.
  run({{"the shop", {"<btn>Shop", "<btn>category#3"}},
       {"a pack of cards", {"<btn>slotShop#2", "<btn>okBtn", "<btn>open", "<btn>cardback"}}});
  returnToHub();
}

void Tour::visitMatching() {
  visit("the match against the computer", [&] { goToComputerMatch(); });
  // Both ways to a match are tried from the hub, so the first is left before the second begins.
  returnToHub();
  visit("the stakes and the match", [&] { goToMatch(); });
  visit("the room", [&] {
    // Ends in the room and not in the hub, because visitRoomGame carries on from there with the
    // start or ready button.
    askForMatch({.players = 4});
    waitScene(SCENE::Room);
  });
}

}  // namespace quenza::bench
