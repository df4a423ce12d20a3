// One 3D die, which flies in from where it stands, bounces three times and settles on a face that is known beforehand.
// Upgraded dice leave particles and landing marks among their siblings.
#pragma once

#include <array>

#include "board/dice/thrown_model.h"
#include "board/tail_effects.h"

namespace quenza {

struct _DICE_INTEGRATION_INFO;

class cDiceObject : public ThrownModel {
 public:
  static constexpr int kDefaultDie = -1;
  static constexpr int kFaces = 6;
  static constexpr bool isFace(int number) { return number >= 1 && number <= kFaces; }

  // An item that the catalogue lacks gives the default die. Null when the model cannot be loaded.
  QZ_CREATOR(cDiceObject, newDice, init)
  bool init(int item, int level, int maxLevel);
  // A hidden node that keeps the item's files loaded.
  static CCVxModel* PreLoad(int item);

  // Ends near `target` and clear of `partner`, which may be null. A face that no die has does nothing.
  void rollDice(Vec2 target, float delay, int face, const cDiceObject* partner, bool sound);
  // Gives an upgraded die its particle tails.
  void addDiceEffect();

  void update(float dt) override;

 private:
  void onLanding(int landing) override { diceBoundce(landing); }
  void diceBoundce(int landing);
  void playBounceSound() const;
  void createLandEffect(int landing);

  const _DICE_INTEGRATION_INFO* effects_ = nullptr;
  int level_ = 0;
  int maxLevel_ = 0;
  TailEffects tails_;
};

}  // namespace quenza
