#include "runtime/device/DeviceUtilsAndroid.h"

#include "engine/device/Java.h"

#include <cmath>

using Engine::Java;
using Engine::JavaObject;
using Engine::JavaValue;
using Engine::KeptJavaObject;
using Engine::Ref;

namespace {

constexpr int32_t NewTask = 0x10000000;

Ref<JavaObject> DefaultDisplay()
{
    const auto windowManager = Java::CurrentActivity()->Call("getWindowManager").To<Ref<JavaObject>>();
    return windowManager->Call("getDefaultDisplay").To<Ref<JavaObject>>();
}

Ref<JavaObject> FilledByDisplay(const char* className, const char* method)
{
    Ref<JavaObject> made = Java::New(className);
    DefaultDisplay()->Call(method, made);
    return made;
}

struct MeasuredScreen {
    Ref<JavaObject> metrics;
    Ref<JavaObject> realSize;
};

/// Both at once: if the phone were turned between them, a width would be divided by the dots of the height.
MeasuredScreen Measured()
{
    static KeptJavaObject metrics([] { return FilledByDisplay("android.util.DisplayMetrics", "getMetrics"); });
    static KeptJavaObject realSize([] { return FilledByDisplay("android.graphics.Point", "getRealSize"); });
    return {metrics.Get(), realSize.Get()};
}

template <class T> T Metric(const char* name)
{
    return Measured().metrics->Get(name).To<T>();
}

int32_t RealSize(const char* axis)
{
    return Measured().realSize->Get(axis).To<int32_t>();
}

} // namespace

int32_t DeviceUtilsAndroid::getWidthPixels()
{
    return RealSize("x");
}

int32_t DeviceUtilsAndroid::getHeightPixels()
{
    return RealSize("y");
}

float DeviceUtilsAndroid::getXDPI()
{
    return Metric<float>("xdpi");
}

float DeviceUtilsAndroid::getYDPI()
{
    return Metric<float>("ydpi");
}

float DeviceUtilsAndroid::getWidthInches()
{
    return static_cast<float>(getWidthPixels()) / getXDPI();
}

float DeviceUtilsAndroid::getHeightInches()
{
    return static_cast<float>(getHeightPixels()) / getYDPI();
}

float DeviceUtilsAndroid::getScreenInches()
{
    const float width = getWidthInches();
    const float height = getHeightInches();
    return std::sqrt(width * width + height * height);
}

int32_t DeviceUtilsAndroid::getDensityDpi()
{
    return Metric<int32_t>("densityDpi");
}

float DeviceUtilsAndroid::getDensity()
{
    return Metric<float>("density");
}

int32_t DeviceUtilsAndroid::getRotation()
{
    return DefaultDisplay()->Call("getRotation").To<int32_t>();
}

int32_t DeviceUtilsAndroid::getAccelerometerRotation()
{
    return getSystemSetting("accelerometer_rotation", 0);
}

int32_t DeviceUtilsAndroid::getUserRotation(int32_t defaultValue)
{
    return getSystemSetting("user_rotation", defaultValue);
}

int32_t DeviceUtilsAndroid::getSystemSetting(const std::string& name, int32_t defaultValue)
{
    const JavaValue resolver = Java::CurrentActivity()->Call("getContentResolver");
    return Java::FindClass("android.provider.Settings$System")
        ->Call("getInt", resolver, name, defaultValue)
        .To<int32_t>();
}

int32_t DeviceUtilsAndroid::getAPILevel()
{
    return Java::FindClass("android.os.Build$VERSION")->Get("SDK_INT").To<int32_t>();
}

DeviceUtilsAndroid::MemoryInfo DeviceUtilsAndroid::getMemoryInfo()
{
    const JavaValue name = Java::FindClass("android.content.Context")->Get("ACTIVITY_SERVICE");
    const auto service = Java::CurrentActivity()->Call("getSystemService", name).To<Ref<JavaObject>>();
    const Ref<JavaObject> info = Java::New("android.app.ActivityManager$MemoryInfo");
    service->Call("getMemoryInfo", info);
    return {info->Get("availMem").To<int64_t>(), info->Get("lowMemory").To<bool>(),
        info->Get("threshold").To<int64_t>(), info->Get("totalMem").To<int64_t>()};
}

void DeviceUtilsAndroid::openAppSettings()
{
    const Ref<JavaObject> activity = Java::CurrentActivity();
    const JavaValue uri =
        Java::FindClass("android.net.Uri")->Call("fromParts", "package", activity->Call("getPackageName"), nullptr);
    const Ref<JavaObject> intent =
        Java::New("android.content.Intent", "android.settings.APPLICATION_DETAILS_SETTINGS", uri);
    intent->Call("addCategory", "android.intent.category.DEFAULT");
    intent->Call("setFlags", NewTask);
    activity->Call("startActivity", intent);
}
