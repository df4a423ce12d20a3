// The colours and the text nodes that the string table's records describe.
#include "base/log.h"
#include "base/text.h"
#include "base/tokenizer.h"
#include "state/string_table.h"
#include "ui/font.h"

namespace quenza {
namespace {

// A style field: a colour, then further numbers. Any trailing item may be left out.
class NumberList {
 public:
  explicit NumberList(std::string_view text) : items_(scriptParser(text)) {}

  // Missing colours count as 0 and a missing alpha as opaque, so a field with just 255 and 128
  // gives an opaque 255, 128, 0.
  VxColorB color() const { return {channel(0, 0), channel(1, 0), channel(2, 0), channel(3, kOpaque)}; }
  // The index counts from behind the four channels: for a shadow, 0 is dx (the fifth item) and 1
  // is dy (the sixth).
  float afterColor(size_t index, float fallback) const {
    index += kChannels;
    return index < items_.size() ? static_cast<float>(leadingDouble(items_[index])) : fallback;
  }

 private:
  static constexpr size_t kChannels = 4;

  uint8_t channel(size_t index, uint8_t fallback) const {
    // The cast keeps the low eight bits, so channels have to be written as 0 to 255; 300 would
    // come out as 44.
    return index < items_.size() ? static_cast<uint8_t>(leadingInt(items_[index])) : fallback;
  }

  std::deque<VxString> items_;
};

constexpr float kDefaultOutlineWidth = 0.1f;
constexpr Vec2 kDefaultShadowOffset{0.03f, 0.05f};

// An alignment that is empty or longer than one letter counts as centred, in both directions.
char letterOf(const std::string& alignment) { return alignment.size() == 1 ? alignment.front() : 'c'; }

// An empty field leaves the font's own setting untouched, so a record without an outline or shadow
// sets neither.
void applyColors(const _stringTableData& record, CCVxFont& font) {
  if (!record.color.empty()) font.m_textColor = NumberList(record.color).color();
  if (!record.outline.empty()) {
    const NumberList outline(record.outline);
    font.setOutline(outline.color(), outline.afterColor(0, kDefaultOutlineWidth), CCVxFont::kFineOutlinePasses);
  }
  if (!record.shadow.empty()) {
    const NumberList shadow(record.shadow);
    font.setShadow(shadow.color(),
                   {shadow.afterColor(0, kDefaultShadowOffset.x), shadow.afterColor(1, kDefaultShadowOffset.y)});
  }
}

}  // namespace

VxColorB cStringTable::getFontColor(std::string_view id) const {
  const auto* record = getTableData(id);
  return record && !record->color.empty() ? NumberList(record->color).color() : VxColorB{};
}

// Drops the alpha, which Color3 has no place for.
Color3 cStringTable::getFontColor3B(std::string_view id) const {
  const VxColorB color = getFontColor(id);
  return {color.r, color.g, color.b};
}

CCVxFont* cStringTable::getFont(std::string_view id, std::optional<Size> box) const {
  const auto* record = getTableData(id);
  if (!record) {
    // An empty id quietly gives no node; any other unknown one is logged.
    if (!id.empty()) logMissing("string id {}", id);
    return nullptr;
  }
  CCVxFont* font = CCVxFont::fontWithFile(record->font, static_cast<float>(record->size));
  // A known id can give null too, when its font cannot be made, so callers have to check in either
  // case.
  if (!font) return nullptr;

  font->setText(record->text);
  // Without a box the record's alignments are not used at all.
  if (box) {
    font->setLayoutContent(*box, CCVxFont::alignmentOf(letterOf(record->hAlign)),
                           CCVxFont::verticalAlignmentOf(letterOf(record->vAlign)));
  }
  applyColors(*record, *font);
  return font;
}

}  // namespace quenza
