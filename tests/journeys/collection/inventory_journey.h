// The road into the inventory, and what its journeys ask of the server.
#pragma once

#include "server/practice_server.h"
#include "server/world.h"
#include "state/global.h"
#include "state/inventory.h"
#include "tests/support/journey.h"

namespace quenza {

class InventoryJourney : public Journey {
 protected:
  static constexpr int kFox = 40001;
  static constexpr int kOwl = 40002;
  static constexpr int kTrainingCard = 40008;

  server::Account& player() { return server().player(); }

  void openInventory() {
    logIn();
    tap("<btn>Inventory");
    waitScene(SCENE::Inventory);
    waitFor("<btn>Rating");
  }

  // The visible cards that can be pressed, in the order in which they were laid out.
  std::vector<Node*> cardButtons();
  void tapCard(int64_t uid);
  void expectInventoryInStep();
};

}  // namespace quenza
