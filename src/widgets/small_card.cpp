/*
 * Picks the catalogue entry, skin before card, and scales its "small_card" multi-scene by the clip
 * box in track 0. Without such a clip box the sprite keeps its own size.
 */
#include "widgets/small_card.h"

#include <algorithm>

#include "state/inventory.h"
#include "ui/node_helpers.h"
#include "ui/sprite.h"

namespace quenza {

CCVxSprite* createSmallCard(int cardItemId, int skinItemId, Size box) {
  const _ITEM_INFO* item = inventory().GetItemInfo(skinItemId);
  if (!item) item = inventory().GetItemInfo(cardItemId);
  if (!item) return nullptr;

  auto* card = CCVxSprite::spriteMultiSceneWithFile(std::string("spr/").append(item->spriteFile.view()), "small_card");
  const XTrackData* track = card ? card->aniGetTrack(0) : nullptr;
  const XClipBox* clip = track ? track->GetDataAsClipbox() : nullptr;
  if (!clip) return card;
  const Rect frame = ccvxConvertRECTtoCCRect(clip->rect);
  // The smaller ratio keeps the proportions: a 50 by 200 frame in a 100 by 100 box gets 0.5.
  if (!frame.empty()) card->setScale(std::min(box.width / frame.size.width, box.height / frame.size.height));
  return card;
}

}  // namespace quenza
