/*
 * Carries one reading of the device's graphics, processor, memory and screen to analytics. The
 * reading happens in the constructor, and Describe then presents the fields to the event system.
 * LiveProfilerAnalytics makes one when a LiveProfiler is constructed, so the values are those of
 * that moment and are not refreshed while the profiler runs.
 */
#pragma once

#include "analytics/events/EventParameters.h"
#include "foundation/EngineNames.h"
#include "runtime/device/ISystemInfo.h"

namespace KorvaneModules::LiveProfiling::Analytics {

/// Reads the device as it is made. Memory sizes without a unit in their name are in MB.
struct DeviceCapabilitiesEvent {
    template <class T> using Required = ::KorvaneAnalytics::RequiredParam<T>;
    // Used for the Android memory figures and for the screen's density and physical size; every
    // other field is Required.
    template <class T> using Optional = ::KorvaneAnalytics::OptionalParam<T>;

    explicit DeviceCapabilitiesEvent(SystemInfoHelperModule::ISystemInfo& systemInfo);

    Required<bool> SupportsTextureFormat_ETC2_RGB;
    Required<bool> SupportsTextureFormat_ETC2_RGBA1;
    Required<bool> SupportsTextureFormat_ETC2_RGBA8;
    Required<bool> SupportsTextureFormat_ASTC_RGBA_4x4;
    Required<bool> SupportsTextureFormat_DXT5;
    Required<bool> SupportsTextureFormat_A8;
    Required<int32_t> GraphicsShaderLevel;
    Required<std::string> DeviceModel;
    Required<std::string> Model;
    Required<std::string> Device;
    Required<std::string> NpotSupport;
    Required<int32_t> ProcessorFrequency;
    Required<std::string> ProcessorType;
    Required<int32_t> ProcessorCount;
    Required<std::string> OperatingSystem;
    Required<bool> SupportsShadows;
    Required<bool> SupportsInstancing;
    Required<int32_t> SystemMemorySize;
    Required<int32_t> GraphicsMemorySize;
    Required<int32_t> SupportedRenderTargetCount;
    Required<int32_t> MaxTextureSize;
    Required<int32_t> GraphicsDeviceVendorID;
    Required<std::string> GraphicsDeviceName;
    Required<bool> SupportsImageEffects;
    Required<std::string> CopyTextureSupport;
    // These three are in KB, unlike SystemMemorySize: 4096 there is the same amount as 4194304
    // here.
    Optional<int32_t> AndroidAvailMemKb;
    Optional<int32_t> AndroidLowMemoryThresholdKb;
    Optional<int32_t> AndroidTotalMemoryKb;
    Required<int32_t> ScreenWidthPixels;
    Required<int32_t> ScreenHeightPixels;
    Optional<double> ScreenWidthPPI;
    Optional<double> ScreenHeightPPI;
    Optional<double> ScreenWidthInches;
    Optional<double> ScreenHeightInches;
    Optional<double> ScreenSizeInches;

    static void Describe(TypeDescription<DeviceCapabilitiesEvent>& type);
};

} // namespace KorvaneModules::LiveProfiling::Analytics
