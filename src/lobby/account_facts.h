// Small facts about the account and the catalogue that several parts of the lobby ask for.
#pragma once

namespace quenza {

enum class EventKind : int;

bool isPlatformLogin();
// Whether this server has gift points, clover gifts and the daily card.
bool hasSocialPoints();
bool isEventRunning(EventKind kind);
// An event overrides the options, and its values have yet to be fetched.
bool lacksOptionOverrides();

// The sizes of the catalogue. A "new" mark shows while one differs from what the player saw last.
int diceKindCount();
int luckyItemKindCount();

}  // namespace quenza
