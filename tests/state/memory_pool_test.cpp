/*
 * Checks that one scratch buffer keeps its bytes between calls until it is swapped or purged.
 */
#include "state/memory_pool.h"

#include <gtest/gtest.h>

#include <cstring>

namespace quenza {
namespace {

char* scratch() { return cMemoryPool::sharedClass()->getBuffer().data(); }

TEST(ScratchBuffer, IsSharedUntilItIsReplacedOrPurged) {
  std::strcpy(scratch(), "first");
  EXPECT_STREQ(scratch(), "first");

  // The caller now owns the old buffer, so the purge cannot touch it.
  const auto old = cMemoryPool::sharedClass()->setBuffer(std::make_unique<cMemoryPool::Buffer>());
  std::strcpy(scratch(), "second");
  cMemoryPool::purgeSharedClass();
  EXPECT_STREQ(old->data(), "first");
  EXPECT_STREQ(scratch(), "");
  cMemoryPool::purgeSharedClass();
}

}  // namespace
}  // namespace quenza
