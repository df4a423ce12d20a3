// The account-wide server messages, by theme. The lobby offers every packet to each of these, whichever screen is
// shown.
#pragma once

#include <cstdint>

namespace quenza {

class cLobbyScene;
class Packet;

// The cursor of a paged list of which nothing has been fetched.
inline constexpr std::int64_t kFirstPage = -1;

void receiveLoginMessage(cLobbyScene& lobby, Packet& packet);
void receiveAccountMessage(cLobbyScene& lobby, Packet& packet);
void receiveResultMessage(cLobbyScene& lobby, Packet& packet);
void receiveItemMessage(cLobbyScene& lobby, Packet& packet);
void receiveNoticeMessage(cLobbyScene& lobby, Packet& packet);
void receiveRankMessage(cLobbyScene& lobby, Packet& packet);
void receiveSocialMessage(cLobbyScene& lobby, Packet& packet);

// Redraws that several themes share.
void showBalances();
void showGifts(cLobbyScene& lobby);

}  // namespace quenza
