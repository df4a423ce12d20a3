// The ranking of all users: a window of at most 200 rows, which asks the lobby for the next page at either end.
#pragma once

#include "widgets/clipping_scroll_layer.h"

namespace quenza {

class cLobbyScene;

class cAllRankListScene : public Layer, public cClippingScrollLayerDelegate {
 public:
  QZ_NODE(cAllRankListScene)

  void InitAllRankList(cLobbyScene* lobby, Rect rect);
  // Adds the rows of the page that came last, and drops as many from the other end as no longer fit.
  void UpdateList(bool up);
  // Holds the list still with that row at the top; null lets it scroll again.
  void SetScrollTop(Node* row);
  // Shows that row second.
  void SetScrollMiddle(Node* row);
  void scrollLayerScrolling(bool top, bool bottom) override;

  // An ancestor, and so alive for as long as the list is shown.
  QZ_PROPERTY(cLobbyScene*, LobbyScene, nullptr);

 private:
  cClippingScrollLayer* list() const;
};

}  // namespace quenza
