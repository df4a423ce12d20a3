// Every text that the player reads, by id, with the style that it is drawn in. Screens use tr() and trf().
// "id@variant" is the same words in another style: it takes from the id's record whatever the table does not give it.
#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>

#include "base/format.h"
#include "base/shared.h"
#include "engine/color.h"
#include "render/math.h"

namespace quenza {

class CCVxFont;

inline constexpr std::string_view kStringTableFile = "Data/ADD_ALL";

struct _stringTableData {
  std::string id;
  std::string text;
  std::string font;  // the path of the font file
  int size = 0;
  std::string hAlign;   // "l", "c" or "r"
  std::string vAlign;   // "t", "c" or "b"
  std::string color;    // r, g, b, a
  std::string outline;  // r, g, b, a, width
  std::string shadow;   // r, g, b, a, dx, dy
};

class cStringTable : public Shared<cStringTable> {
 public:
  // Empties the table.
  void Init();
  // A damaged file gives the records before the damage.
  bool load(std::string_view path = kStringTableFile);

  // Null for an unknown id, which is not logged.
  const _stringTableData* getTableData(std::string_view id) const;
  // For what may be an id or already a text: anything unknown comes back as it is.
  std::string getText(std::string_view id) const;
  // White for an unknown id or one without a colour.
  VxColorB getFontColor(std::string_view id) const;
  Color3 getFontColor3B(std::string_view id) const;
  // A new node with the id's text and style, aligned within `box` if there is one. Null for an unknown id.
  CCVxFont* getFont(std::string_view id, std::optional<Size> box = std::nullopt) const;

 private:
  std::map<std::string, _stringTableData, std::less<>> records_;
  bool initialized_ = false;
};

// The text of a string id. An unknown id is logged as missing and shown as itself.
std::string tr(std::string_view id);

// The text of a string id as a printf format, checked against the arguments.
template <class... Args>
std::string trf(std::string_view id, const Args&... args) {
  return formatText(tr(id), args...);
}

inline VxColorB trColor(std::string_view id) { return cStringTable::sharedClass()->getFontColor(id); }

}  // namespace quenza
