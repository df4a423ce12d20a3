#include "state/scene_id.h"
#include "tests/support/journey.h"

namespace quenza {
namespace {

using LoginJourney = Journey;

TEST_F(LoginJourney, EndsInTheHub) {
  logIn();
  EXPECT_EQ(textOf("<_text>Money"), "Classic Dice");
}

}  // namespace

}  // namespace quenza
