// A board whose requests reach a bare socket, for tests of what dice and pieces tell the server.
#pragma once

#include "board/pieces/object_player.h"
#include "tests/net/net_fixture.h"
#include "tests/support/board_stage.h"

namespace quenza {

class ConnectedBoard : public BoardStage {
 protected:
  void SetUp() override {
    ASSERT_NO_FATAL_FAILURE(BoardStage::SetUp());
    cNet::sharedClass()->setListener(&listener_);
    cNet::sharedClass()->connectToGameServer(kHost, server_.port);
    server_.accept();
    seatPlayers(kMaxSeats);
  }

  ~ConnectedBoard() override {
    cStaticScheduler::purgeSharedClass();
    cNet::purgeSharedClass();
  }

  // The requests of one kind since the last call.
  template <class Request>
  std::vector<Request> sent() {
    std::vector<Request> found;
    for (const Message& message : server_.requests()) {
      if (message.id() == Request::kId) std::memcpy(&found.emplace_back(), message.body().data(), sizeof(Request));
    }
    return found;
  }

  static CObjectPlayer& piece(int seat) { return *inGame().getObjectPlayer(seat); }

  // The visible control of that name under `root`, or null.
  static Node* shown(Node& root, std::string_view name) {
    Node* found = nullptr;
    root.forEachInTree([&](Node& node) {
      if (node.getName() == name && node.isVisibleInTree()) found = &node;
    });
    return found;
  }

  static int childrenTagged(const Node& parent, Tag tag) {
    return static_cast<int>(
        std::ranges::count_if(parent.getChildren(), [&](Node* child) { return child->getTag() == tag; }));
  }

 private:
  NotingListener listener_;
  RawServer server_;
};

}  // namespace quenza
