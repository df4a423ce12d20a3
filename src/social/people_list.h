// What the lists of friends, ranks, bookmarks and mail have in common: their rows' base, and the list around them.
#pragma once

#include <string_view>
#include <vector>

#include "widgets/clipping_scroll_layer.h"
#include "widgets/filled_when_shown.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {

struct BookMarkFriendInfo;

inline constexpr int kListTag = 0;
inline constexpr int kRankingRowGap = 5;

// A row as large as its layout, which takes its own commands.
class ListRow : public FilledWhenShown<CCVxUILayerEx> {
 public:
  virtual void OnCommand(Node* /*sender*/, const std::string& /*command*/) {}

 protected:
  bool buildRow(std::string_view file, std::string_view layout);
  // A medal for the first three places, `text` for the others, and nothing for somebody unranked.
  void showRank(int rank, std::string_view text);
  void showScore(int64_t score);
};

// A vertical list of rows that are as large as the first. Null without rows.
cClippingScrollLayer* createRowList(const std::vector<Node*>& rows, Rect view, int gap,
                                    cClippingScrollLayerDelegate* delegate = nullptr);

// Holds the list in `owner` still, with `row` at its top. Without a row, lets it scroll again.
void pinRow(const Node* owner, const Node* row, int gap);

// Fills a photo control: with the platform picture of a mutual bookmark who is a friend too, else with their card.
void addBookmarkPicture(Node* holder, const BookMarkFriendInfo& bookmark);
void addCardPicture(Node* holder, const BookMarkFriendInfo& bookmark);

// Shows `chosen` as the open tab, in front of `other`.
void selectTab(CCVxUILayer& layout, std::string_view chosen, std::string_view other);

}  // namespace quenza
