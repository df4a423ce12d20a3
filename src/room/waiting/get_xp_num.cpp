/*
 * Writes the gained experience as a row of pictures and removes itself after kSeconds. A gain of
 * 30 puts NumXP, XP_3 and XP_0 side by side, each starting where the one before ends.
 */
#include "room/waiting/get_xp_num.h"

#include "state/global.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {
namespace {

constexpr auto kFile = "spr/lobby_xp.vxspr";
constexpr Vec2 kPlace{644, 30};
constexpr float kSeconds = 3;

CCVxUILayerEx* createDigit(char digit) {
  auto* layout = CCVxUILayerEx::simpleUI(kFile, "Num");
  if (CCVxSprite* picture = layout ? layout->sprite("<scene>num") : nullptr) {
    picture->setMultiSceneWithName(std::string("XP_") + digit);
  }
  return layout;
}

}  // namespace

bool cGetXPNum::InitGetXPNum() {
  const int gained = myUser().experience - global().getBeforeExp();
  // Without a gain the node is still created, but stays empty.
  if (gained < 1) return true;
  // Moving the base forward keeps the same gain from being shown again.
  global().setBeforeExp(myUser().experience);

  Vec2 pen = kPlace;
  const auto append = [&](CCVxUILayerEx* part) {
    if (!part) return;
    part->setPosition(pen);
    pen.x += part->getLayoutBounds().size.width;
    addChild(part);
  };
  append(CCVxUILayerEx::simpleUI(kFile, "NumXP"));
  for (const char digit : std::to_string(gained)) append(createDigit(digit));
  scheduleOnce(&cGetXPNum::EndExp, kSeconds);
  return true;
}

}  // namespace quenza
