// Registers the screens and fills the hooks through which lower layers reach higher ones. One file an area.
#pragma once

namespace quenza {

void wireEverything();
// Ends the services of the areas.
void unwireEverything();

void wireState();
void wirePlatform();
void wireLobby();
void wireRoom();
void wireGame();
void wireCollection();
void wireSocial();
void wireScript();

void unwireGame();
void unwireScript();

}  // namespace quenza
