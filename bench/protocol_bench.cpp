// What a message costs: heap allocations on its whole way, and receiving compared with a plain copy.
#include <benchmark/benchmark.h>

#include <chrono>
#include <cstdlib>
#include <new>

#include "base/random.h"
#include "net/packet_queue.h"
#include "protocol/framing.h"

namespace {

thread_local std::int64_t allocationCount = 0;

}  // namespace

// The program's allocator, replaced in order to count.
void* operator new(std::size_t size) {
  ++allocationCount;
  if (void* block = std::malloc(size)) return block;
  throw std::bad_alloc();
}
void operator delete(void* block) noexcept { std::free(block); }
void operator delete(void* block, std::size_t) noexcept { std::free(block); }

namespace quenza {
namespace {

template <std::size_t Size>
struct Payload {
  static constexpr MessageId kId = MessageId::GameState;
  std::array<std::uint8_t, Size> bytes;
};

void messageRoundTrip(benchmark::State& state) {
  PacketSealer sealer;
  PacketFramer framer;
  PacketQueue queue;
  const Payload<64> record{};
  buildMessage(record);  // makes the pool
  std::int64_t allocations = 0;
  for (auto _ : state) {
    const std::int64_t before = allocationCount;
    sealer.add(buildMessage(record).bytes());
    framer.input().AddData(sealer.output().data());
    sealer.output().clear();
    queue.push(framer.next().value());
    benchmark::DoNotOptimize(queue.pop().value().read<Payload<64>>().value());
    allocations += allocationCount - before;
  }
  state.counters["allocations"] = static_cast<double>(allocations);
}
BENCHMARK(messageRoundTrip);

template <class Work>
double secondsFor(int repeats, Work work) {
  const auto start = std::chrono::steady_clock::now();
  for (int i = 0; i < repeats; ++i) work();
  return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

// From the receive buffer through the ring to the plain payload. The goal is 20 times a memcpy at most.
void receive4KB(benchmark::State& state) {
  constexpr int kBatch = 100;
  Payload<4096> record;
  Random random;
  for (auto& byte : record.bytes) byte = static_cast<std::uint8_t>(random.next());  // so that it is not compressed
  PacketSealer sealer;
  sealer.add(buildMessage(record).bytes());
  const Bytes wire = sealer.output().data();

  PacketFramer framer;
  PacketQueue queue;
  std::vector<std::uint8_t> copy(wire.size());
  double receiving = 0;
  double copying = 0;
  while (state.KeepRunningBatch(kBatch)) {
    const double seconds = secondsFor(kBatch, [&] {
      framer.input().AddData(wire);
      queue.push(framer.next().value());
      if (queue.pop().value().plainBytes().empty()) std::abort();
    });
    state.SetIterationTime(seconds);
    receiving += seconds;
    copying += secondsFor(kBatch, [&] {
      benchmark::DoNotOptimize(std::memcpy(copy.data(), wire.data(), wire.size()));
      benchmark::ClobberMemory();
    });
  }
  state.counters["times_memcpy"] = receiving / copying;
}
BENCHMARK(receive4KB)->UseManualTime();

}  // namespace
}  // namespace quenza
