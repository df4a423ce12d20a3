// Maps the commands of a layout's buttons to member functions, without regard to case.
//
//   void ShopTab::OnCommand(Node* sender, const std::string& command) {
//     static const CommandTable<ShopTab> kCommands{
//         {"<btn>close", &ShopTab::close},         // void close()
//         {"<btn>slot%d", &ShopTab::selectSlot},   // void selectSlot(int number)
//         {"<btn>item", &ShopTab::showItem},       // void showItem(Node* sender)
//         {"<btn>left", &ShopTab::turnPage, -1},   // void turnPage(int step)
//     };
//     kCommands.dispatch(this, sender, command);
//   }
#pragma once

#include <functional>
#include <initializer_list>
#include <optional>
#include <string_view>
#include <type_traits>
#include <vector>

namespace quenza {

class Node;

// The number that stands in the command where the pattern has "%d" (0 for a pattern without), if the rest is equal.
std::optional<int> matchCommand(std::string_view pattern, std::string_view command);

template <class Owner>
class CommandTable {
 public:
  struct Entry {
    // `action` is a member function, or a lambda whose first parameter is the Owner&.
    template <class Function, class... Bound>
    Entry(std::string_view name, Function action, Bound... bound)
        : pattern(name), run([=](Owner& owner, [[maybe_unused]] Node* sender, [[maybe_unused]] int number) {
            if constexpr (std::is_invocable_v<Function, Owner&, Bound...>) {
              std::invoke(action, owner, bound...);
            } else if constexpr (std::is_invocable_v<Function, Owner&, Node*, Bound...>) {
              std::invoke(action, owner, sender, bound...);
            } else if constexpr (std::is_invocable_v<Function, Owner&, int, Bound...>) {
              std::invoke(action, owner, number, bound...);
            } else {
              std::invoke(action, owner, sender, number, bound...);
            }
          }) {}

    std::string_view pattern;
    std::function<void(Owner&, Node*, int)> run;
  };

  CommandTable(std::initializer_list<Entry> entries) : entries_(entries) {}

  // Runs the first entry that matches, and returns whether there was one.
  bool dispatch(Owner* owner, Node* sender, std::string_view command) const {
    for (const Entry& entry : entries_) {
      if (const auto number = matchCommand(entry.pattern, command)) {
        entry.run(*owner, sender, *number);
        return true;
      }
    }
    return false;
  }

 private:
  std::vector<Entry> entries_;
};

}  // namespace quenza
