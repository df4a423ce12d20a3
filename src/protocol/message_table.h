// Routes a packet to the member function that takes its record:
//
//   void cShopScene::OnReceive(Packet& packet) {
//     static const MessageTable<cShopScene> table{
//         &cShopScene::onItemBought,                     // void onItemBought(const SC_RESULT_BUY_QUENZA_ITEM&)
//         {MessageId::NewMail, &cShopScene::onNewMail},  // void onNewMail(), for a body that is not read
//     };
//     table.dispatch(*this, packet);
//   }
//
// A handler only ever sees a whole record. It may return bool, where false stands for Dispatch::Declined.
#pragma once

#include <initializer_list>

#include "protocol/packet.h"

namespace quenza {

enum class Dispatch {
  NoHandler,
  Dropped,   // the message could not be read
  Declined,  // its handler returned false
  Handled,
};

template <class Owner>
class MessageTable {
 public:
  class Entry {
   public:
    template <class Result, class Class, WireRecord Record>
    Entry(Result (Class::*handler)(const Record&)) : Entry(Record::kId, handler) {}

    // For a record that several ids share.
    template <class Result, class Class, class Record>
    Entry(MessageId id, Result (Class::*handler)(const Record&))
        : id_(id), handler_(erase<Result, const Record&>(handler)), call_(&callWithRecord<Result, Record>) {}

    template <class Result, class Class>
    Entry(MessageId id, Result (Class::*handler)())
        : id_(id), handler_(erase<Result>(handler)), call_(&callWithoutRecord<Result>) {}

   private:
    friend class MessageTable;
    // Handlers are stored under one type and cast back by the function that was made for them.
    using AnyHandler = void (Owner::*)();

    template <class Result, class... Args>
    static AnyHandler erase(std::type_identity_t<Result (Owner::*)(Args...)> handler) {
      return reinterpret_cast<AnyHandler>(handler);
    }

    template <class Result, class... Args>
    static Dispatch invoke(Owner& owner, AnyHandler erased, const Args&... args) {
      const auto handler = reinterpret_cast<Result (Owner::*)(const Args&...)>(erased);
      if constexpr (std::is_void_v<Result>) {
        (owner.*handler)(args...);
        return Dispatch::Handled;
      } else {
        return (owner.*handler)(args...) ? Dispatch::Handled : Dispatch::Declined;
      }
    }

    template <class Result, class Record>
    static Dispatch callWithRecord(Owner& owner, AnyHandler handler, Packet& packet) {
      const auto record = packet.read<Record>();
      return record ? invoke<Result>(owner, handler, *record) : Dispatch::Dropped;
    }

    template <class Result>
    static Dispatch callWithoutRecord(Owner& owner, AnyHandler handler, Packet& packet) {
      return packet.plainBytes().empty() ? Dispatch::Dropped : invoke<Result>(owner, handler);
    }

    MessageId id_;
    AnyHandler handler_;
    Dispatch (*call_)(Owner&, AnyHandler, Packet&);
  };

  MessageTable(std::initializer_list<Entry> entries) : entries_(entries) {}

  Dispatch dispatch(Owner& owner, Packet& packet) const {
    for (const Entry& entry : entries_) {
      if (entry.id_ == packet.id()) return entry.call_(owner, entry.handler_, packet);
    }
    return Dispatch::NoHandler;
  }

 private:
  std::vector<Entry> entries_;
};

}  // namespace quenza
