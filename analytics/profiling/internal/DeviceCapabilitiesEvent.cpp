/*
 * Collects the graphics, processor, memory and screen facts of the device into one analytics
 * event. The constructor does the gathering: it takes one reading of the graphics and one of
 * Android's memory, asks the engine, the system info and the Android helpers for the rest, and
 * converts units on the way. Describe ties each field to the name it is sent under. The
 * constructor sets up no later refresh, so values that change, such as the free memory, are those
 * of its moment.
 */
#include "analytics/profiling/internal/DeviceCapabilitiesEvent.h"

#include "analytics/events/EventSchema.h"
#include "analytics/profiling/LiveProfilerUtils.h"
#include "engine/device/DeviceFacts.h"
#include "runtime/device/DeviceUtilsAndroid.h"

namespace KorvaneModules::LiveProfiling::Analytics {

DeviceCapabilitiesEvent::DeviceCapabilitiesEvent(SystemInfoHelperModule::ISystemInfo& systemInfo)
{
    using Engine::MachineFacts;
    // Read once, so that the graphics fields below all come from the same reading.
    const Engine::GraphicsFacts graphics = Engine::GraphicsFacts::Read();
    // One reading serves the three Android memory fields, so that free memory, threshold and total
    // belong to the same moment.
    const DeviceUtilsAndroid::MemoryInfo memory = DeviceUtilsAndroid::getMemoryInfo();

    // A single flag answers for the three ETC2 formats, so these fields are set alike.
    SupportsTextureFormat_ETC2_RGB = graphics.hasEtc2;
    SupportsTextureFormat_ETC2_RGBA1 = graphics.hasEtc2;
    SupportsTextureFormat_ETC2_RGBA8 = graphics.hasEtc2;
    SupportsTextureFormat_ASTC_RGBA_4x4 = graphics.hasAstc;
    SupportsTextureFormat_DXT5 = graphics.hasDxt5;
    SupportsTextureFormat_A8 = graphics.hasAlpha8;
    GraphicsShaderLevel = graphics.shaderLevel;
    // The engine's answer for the model. The next two come from systemInfo and are sent beside it,
    // so the sources can be compared.
    DeviceModel = Engine::DeviceFacts::Current().model;
    Model = systemInfo.GetModel();
    Device = systemInfo.GetDevice();
    NpotSupport = graphics.oddSizeSupport;
    ProcessorFrequency = MachineFacts::ProcessorFrequency();
    ProcessorType = MachineFacts::ProcessorType();
    ProcessorCount = MachineFacts::ProcessorCount();
    OperatingSystem = Engine::DeviceFacts::Current().operatingSystem;
    SupportsShadows = graphics.hasShadows;
    SupportsInstancing = graphics.hasInstancing;
    // The shift divides by 1024 * 1024 and drops the rest: 4294967296 bytes become 4096 megabytes.
    // It has to come before the cast, as that many bytes don't fit in an int32_t.
    SystemMemorySize = static_cast<int32_t>(MachineFacts::SystemMemory() >> 20);
    // Already in megabytes, so it needs no shift.
    GraphicsMemorySize = graphics.memoryInMegabytes;
    SupportedRenderTargetCount = graphics.renderTargetCount;
    MaxTextureSize = graphics.largestTexture;
    GraphicsDeviceVendorID = graphics.vendorId;
    GraphicsDeviceName = graphics.deviceName;
    SupportsImageEffects = graphics.hasImageEffects;
    CopyTextureSupport = graphics.copySupport;
    // These three are in kilobytes, while the system and graphics sizes above are in megabytes;
    // convert before comparing them.
    AndroidAvailMemKb = LiveProfilerUtils::Kilobytes(memory.availMem);
    AndroidLowMemoryThresholdKb = LiveProfilerUtils::Kilobytes(memory.threshold);
    AndroidTotalMemoryKb = LiveProfilerUtils::Kilobytes(memory.totalMem);
    ScreenWidthPixels = DeviceUtilsAndroid::getWidthPixels();
    ScreenHeightPixels = DeviceUtilsAndroid::getHeightPixels();
    // The braces refuse a conversion that could lose digits, where a cast would let it through.
    ScreenWidthPPI = double{DeviceUtilsAndroid::getXDPI()};
    ScreenHeightPPI = double{DeviceUtilsAndroid::getYDPI()};
    ScreenWidthInches = double{DeviceUtilsAndroid::getWidthInches()};
    ScreenHeightInches = double{DeviceUtilsAndroid::getHeightInches()};
    ScreenSizeInches = double{DeviceUtilsAndroid::getScreenInches()};
}

// The strings are the names in the event and are separate from the members, so renaming a member
// leaves them as they are. A new fact needs both a value in the constructor and a parameter here;
// with the value alone it would be stored but not described.
void DeviceCapabilitiesEvent::Describe(TypeDescription<DeviceCapabilitiesEvent>& type)
{
    using Self = DeviceCapabilitiesEvent;
    ::KorvaneAnalytics::EventSchema(type)
        .Named("deviceCapabilities")
        .Category("LiveProfiling")
        .Description("What the device can do; sent once by each run that has a profiler.")
        .Parameter<&Self::SupportsTextureFormat_ETC2_RGB>("SupportsTextureFormat_ETC2_RGB")
        .Parameter<&Self::SupportsTextureFormat_ETC2_RGBA1>("SupportsTextureFormat_ETC2_RGBA1")
        .Parameter<&Self::SupportsTextureFormat_ETC2_RGBA8>("SupportsTextureFormat_ETC2_RGBA8")
        .Parameter<&Self::SupportsTextureFormat_ASTC_RGBA_4x4>("SupportsTextureFormat_ASTC_RGBA_4x4")
        .Parameter<&Self::SupportsTextureFormat_DXT5>("SupportsTextureFormat_DXT5")
        .Parameter<&Self::SupportsTextureFormat_A8>("SupportsTextureFormat_A8")
        .Parameter<&Self::GraphicsShaderLevel>("GraphicsShaderLevel")
        .Parameter<&Self::DeviceModel>("DeviceModel")
        .Parameter<&Self::Model>("Model")
        .Parameter<&Self::Device>("Device")
        .Parameter<&Self::NpotSupport>("NpotSupport")
        .Parameter<&Self::ProcessorFrequency>("ProcessorFrequency")
        .Parameter<&Self::ProcessorType>("ProcessorType")
        .Parameter<&Self::ProcessorCount>("ProcessorCount")
        .Parameter<&Self::OperatingSystem>("OperatingSystem")
        .Parameter<&Self::SupportsShadows>("SupportsShadows")
        .Parameter<&Self::SupportsInstancing>("SupportsInstancing")
        .Parameter<&Self::SystemMemorySize>("SystemMemorySize")
        .Parameter<&Self::GraphicsMemorySize>("GraphicsMemorySize")
        .Parameter<&Self::SupportedRenderTargetCount>("SupportedRenderTargetCount")
        .Parameter<&Self::MaxTextureSize>("MaxTextureSize")
        .Parameter<&Self::GraphicsDeviceVendorID>("GraphicsDeviceVendorID")
        .Parameter<&Self::GraphicsDeviceName>("GraphicsDeviceName")
        .Parameter<&Self::SupportsImageEffects>("SupportsImageEffects")
        .Parameter<&Self::CopyTextureSupport>("CopyTextureSupport")
        .Parameter<&Self::AndroidAvailMemKb>("AndroidAvailMemKb")
        .Parameter<&Self::AndroidLowMemoryThresholdKb>("AndroidLowMemoryThresholdKb")
        .Parameter<&Self::AndroidTotalMemoryKb>("AndroidTotalMemoryKb")
        .Parameter<&Self::ScreenWidthPixels>("ScreenWidthPixels")
        .Parameter<&Self::ScreenHeightPixels>("ScreenHeightPixels")
        .Parameter<&Self::ScreenWidthPPI>("ScreenWidthPPI")
        .Parameter<&Self::ScreenHeightPPI>("ScreenHeightPPI")
        .Parameter<&Self::ScreenWidthInches>("ScreenWidthInches")
        .Parameter<&Self::ScreenHeightInches>("ScreenHeightInches")
        .Parameter<&Self::ScreenSizeInches>("ScreenSizeInches");
}

} // namespace KorvaneModules::LiveProfiling::Analytics
