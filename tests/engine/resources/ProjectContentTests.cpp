/*
 * Runs the content check under a test host and prints whatever faults it lists.
 */
#include "engine/resources/ContentCheck.h"
#include "engine/testing/TestHost.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

TEST(ProjectContent, HasNoFaults)
{
    Engine::TestHost host;
    EXPECT_THAT(Engine::CheckContent(), testing::IsEmpty()) << "docs/content.md tells how files are written";
}
