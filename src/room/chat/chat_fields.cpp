/*
 * Builds the rows of the chat window from two layouts of the lobby's popup file. A history line is
 * only text, coloured if it is the player's own. The three kinds of quick phrase row share
 * initRow(), which shows the matching button and hands the row's text to the caller's handler when
 * it is tapped.
 */
#include "room/chat/chat_fields.h"

#include "shell/scene_manager.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/string_table.h"

namespace quenza {
namespace {

constexpr VxColorB kOwnLineColor{13, 193, 214, 255};
constexpr auto kAddPhraseText = "s2267";
constexpr auto kFixedButton = "<btn>autokey";
constexpr auto kUserButton = "<btn>Qautokey";
constexpr auto kAddButton = "<btn>add_macro";

// The numbers of the first of eight string ids in a row.
struct PhraseTexts {
  int caption;
  int text;
};
constexpr PhraseTexts kRoomPhrases{2163, 2183};
constexpr PhraseTexts kBoardPhrases{2307, 2299};

}  // namespace

bool cChatField::InitChatField(bool mine, std::string_view name, std::string_view text) {
  if (!initWithMultiSceneOfFile(kLobbyPopupFile, "chat_field")) return false;
  setTextFitted("<text>chatfield", formatText("[%s] %s", name, text));
  if (mine) setTextColor("<text>chatfield", kOwnLineColor);
  return true;
}

bool cChatMacroField::InitChatMacroField(int index, PickHandler onPick) {
  const PhraseTexts first = currentSceneId() == SCENE::Game ? kBoardPhrases : kRoomPhrases;
  // Caption and text are separate strings at the same offset: index 2 gives s2165 and s2185 in the
  // room, s2309 and s2301 on the board. The index must stay below kFixedPhraseCount, as each run
  // has eight ids.
  return initRow(kFixedButton, tr(formatText("s%d", first.caption + index)), tr(formatText("s%d", first.text + index)),
                 std::move(onPick));
}

bool cChatMacroField::InitChatUserMacroField(const std::string& text, PickHandler onPick) {
  return initRow(kUserButton, text, text, std::move(onPick));
}

bool cChatMacroField::InitBtnField(PickHandler onPick) {
  return initRow(kAddButton, tr(kAddPhraseText), {}, std::move(onPick));
}

bool cChatMacroField::initRow(std::string_view button, std::string_view caption, std::string text, PickHandler onPick) {
  if (!initWithMultiSceneOfFile(kLobbyPopupFile, "autokey")) return false;
  for (const auto* name : {kFixedButton, kUserButton, kAddButton}) setControlVisible(name, name == button);
  setTextFitted("<text>autokey", caption);
  // The handler runs long after this call returns, so it owns its copy of the text instead of
  // referring to the caller's.
  setCommandTarget([text = std::move(text), onPick = std::move(onPick)] {
    playEffect(SE::Click);
    onPick(text);
  });
  return true;
}

}  // namespace quenza
