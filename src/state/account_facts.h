// Small facts about the account and the catalogue that several screens ask for.
#pragma once

namespace quenza {

enum class EventKind : int;
struct _EVENT_INFO_CL;

bool isPlatformLogin();
// Whether this server has gift points, clover gifts and the daily card.
bool hasSocialPoints();
// Null unless an event of that kind is on at this moment.
const _EVENT_INFO_CL* runningEvent(EventKind kind);
inline bool isEventRunning(EventKind kind) { return runningEvent(kind) != nullptr; }
// An event overrides the options, and its values have yet to be fetched.
bool lacksOptionOverrides();

// The sizes of the catalogue. A "new" mark shows while one differs from what the player saw last.
int diceKindCount();
int luckyItemKindCount();

}  // namespace quenza
