/*
 * Checks that SetToRetry marks just the next session as a retry: BeginSession uses up the wish,
 * and the session after is ordinary again.
 */
#include "level/session/MainRetryLevels.h"

#include <gtest/gtest.h>

TEST(MainRetryLevels, AWishToRetryHoldsForTheNextSessionOnly)
{
    Client::Quarlow::MainRetryLevels retry;
    EXPECT_FALSE(retry.BeginSession());
    retry.SetToRetry();
    EXPECT_TRUE(retry.BeginSession());
    EXPECT_TRUE(retry.IsRetryAttempt());
    EXPECT_FALSE(retry.ShouldRetry());
    EXPECT_FALSE(retry.BeginSession());
    EXPECT_FALSE(retry.IsRetryAttempt());
}
