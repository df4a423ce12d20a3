// The pictures that rise over a square when a chance card acts on it.
#pragma once

#include <optional>

#include "protocol/chance_card.h"

namespace quenza {

struct CardIcon {
  enum : int { Shield, HalfToll, Angel, Deed, Blackout, Earthquake, Epidemic, SellOut, Sandstorm, AlienInvasion };
};

inline constexpr int kCardIconDelayMs = 400;
// A bubble over the same square waits until the icon has gone.
inline constexpr int kAfterCardIconMs = 2900;

constexpr std::optional<int> iconOfAttack(ChanceCard card) {
  switch (card) {
    case ChanceCard::Earthquake: return CardIcon::Earthquake;
    case ChanceCard::CityExchange: return CardIcon::Deed;
    case ChanceCard::SellOut: return CardIcon::SellOut;
    case ChanceCard::Blackout: return CardIcon::Blackout;
    case ChanceCard::YellowDust: return CardIcon::Sandstorm;
    case ChanceCard::Epidemic: return CardIcon::Epidemic;
    case ChanceCard::AlienInvasion: return CardIcon::AlienInvasion;
    default: return std::nullopt;
  }
}

}  // namespace quenza
