// Lets the player line up as many as four pictures and send them as one chat line, such as "(0,12)(3,4)".
#pragma once

#include <array>
#include <vector>
#include "game/popups/ui_pop_up.h"

namespace quenza {

class CEmoticonPopUp : public CUIPopUp {
 public:
  QZ_GAME_POPUP(CEmoticonPopUp)
  void set();

 private:
  // The first number of a picture in the chat line.
  enum class Page { Emoticons, Cities, SpaceCities, Talk, Numbers, ParkCities };
  static constexpr int kPageCount = 6;

  struct Choice {
    std::string code;
    int left = 0;  // of its picture in the preview
  };

  void createPages();
  void unfold();
  void onCommand(Node* sender, const std::string& command) override;
  void showPage(std::string_view tab, Page page);
  void showCities();
  void choose(int picture);
  void takeBack();
  void send();

  std::array<WeakRef<CCVxPopupX>, kPageCount> pages_;
  Page page_ = Page::Emoticons;
  std::vector<Choice> choices_;
  int cursor_ = 0;
};

}  // namespace quenza
