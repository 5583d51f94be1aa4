/*
 * Holds the fixed names and paths that the analytics code shares. Code that writes a parameter and
 * code that looks for it must agree on the exact text, so both sides take it from here.
 */
#pragma once

#include <cstdint>

namespace KorvaneModules::KorvaneAnalyticsModule {

struct Constants {
    // DefaultParameterFactory sends the hash of a bucket's id under this name.
    static constexpr const char* GLOBAL_STATE_ID_PARAMETER_NAME = "globalStateIdHash";
    static constexpr const char* GLOBAL_STATE_EVENT_CATEGORY = "GlobalState";
    static constexpr const char* GLOBAL_STATE_EVENT_MODULE = "KorvaneAnalytics";
    static constexpr int32_t GLOBAL_STATE_MAX_BUCKETS = 100;

    // The project path below ends in this same path plus ".txt", so the two must change together.
    // The bucket repository's pair works alike.
    static constexpr const char* EVENT_DEFINITIONS_LOCATION_RESOURCE_PATH = "KorvaneAnalytics/EventDefinitions";
    /// From the folder of the program.
    static constexpr const char* EVENT_DEFINITIONS_LOCATION_PROJECT_PATH =
        "Assets/[KorvaneAnalytics]/Resources/KorvaneAnalytics/EventDefinitions.txt";
    static constexpr const char* BUCKET_REPOSITORY_LOCATION_RESOURCE_PATH = "KorvaneAnalytics/BucketRepository";
    static constexpr const char* BUCKET_REPOSITORY_LOCATION_PROJECT_PATH =
        "Assets/[KorvaneAnalytics]/Resources/KorvaneAnalytics/BucketRepository.txt";

    static constexpr const char* DEFAULT_EVENT_PARAMETER_EVENT_NAME = "eventName";
    static constexpr const char* DEFAULT_EVENT_PARAMETER_EVENT_TIMESTAMP = "eventTimestamp";
    static constexpr const char* DEFAULT_EVENT_PARAMETER_EVENT_SCHEMA_HASH = "eventSchemaHash";
    static constexpr const char* DEFAULT_EVENT_PARAMETER_SESSION_ID = "sessionId";
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
