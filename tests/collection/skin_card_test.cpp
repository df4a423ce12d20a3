/*
 * Shows a skin card as a page of a book beside the page of a missing card, and checks that a
 * card's frame returns after its line was shown and hidden. Both tests take their skin from the
 * same record.
 */
#include "collection/skins/skin_info_scene.h"
#include "tests/support/log_capture.h"
#include "tests/support/state_fixture.h"

namespace quenza {
namespace {

constexpr int kMagician = 45001;

class SkinCard : public StateFixture {
 protected:
  static _SkinInfo magician() { return {.record = inventory().GetSkinIntegrationInfo(kMagician)}; }

  // As a member it listens before the test body starts, so a check at the end covers all that the
  // body did.
  const LogCapture log;
};

TEST_F(SkinCard, MakesThePagesOfABook) {
  auto* page = add(cSkinInfoScene::node());
  page->InitSkinInfo(magician(), SkinCardMode::Book, {});
  page->setPosition(250, 120);
  auto* missing = add(cCardInfoScene::node());
  missing->InitSkinEmptyCardInfo(12);
  missing->setPosition(400, 120);
  sleep(100);
  shot("collection/skin_book");

  EXPECT_EQ(page->getSkinBack()->getText("<text>skinnum"), "Skin book");
  EXPECT_EQ(page->getSkinState(), SkinState::NoCard);
  EXPECT_EQ(missing->getCardBack()->getText("<text>skinnum"), "NO.12");
  EXPECT_EQ(missing->getContentSize().height, page->getContentSize().height);
  EXPECT_EQ(log.lines, std::vector<std::string>());
}

TEST_F(SkinCard, GetsItsOwnFrameBackAfterTheWornOne) {
  auto* face = add(cCardInfoScene::node());
  face->InitCardInfo(magician());
  const auto frame = [&] { return face->getFrame()->sprite("<scene>back")->getIndex(); };
  // Read before the line is shown, as the lambda looks up the current index at each call.
  const auto own = frame();
  face->SetLineVisible(true);
  EXPECT_NE(frame(), own);
  face->SetLineVisible(false);
  EXPECT_EQ(frame(), own);
}

}  // namespace
}  // namespace quenza
