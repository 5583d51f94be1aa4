#pragma once

#include "engine/core/Ref.h"

#include <cstdint>
#include <string>

namespace KorvaneModules::LiveProfiling {

class ILiveProfilerListener;

/// Measures named stretches of work on players' devices. A sample is known by its unique id, or by its own where that
/// is empty. Main thread only.
class ILiveProfiler {
public:
    virtual ~ILiveProfiler() = default;

    virtual void AddListener(Engine::Ref<ILiveProfilerListener> listener) = 0;
    virtual void TrackUserInteraction() = 0;
    virtual void BeginSample(const std::string& sampleID, const std::string& trigger, const std::string& context,
        const std::string& uniqueSampleId) = 0;
    virtual void PauseSample(const std::string& sampleID, const std::string& uniqueSampleId) = 0;
    virtual void ResumeSample(const std::string& sampleID, const std::string& uniqueSampleId) = 0;
    virtual void EndSample(const std::string& sampleID, const std::string& uniqueSampleId) = 0;
    virtual void SampleTimeSinceBoot(const std::string& sampleID) = 0;
    /// The duration is in milliseconds.
    virtual void RecordSampleWithManualTiming(const std::string& sampleID, const std::string& trigger,
        const std::string& context, int64_t sampleDuration) = 0;
};

} // namespace KorvaneModules::LiveProfiling
