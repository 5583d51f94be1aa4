/*
 * Watches for uncaught exceptions from a scene object of its own and remembers that one came.
 * `PreBootBuild` makes the object and starts the watch; the observer then feeds both the flag that
 * `HasCrashed` reads and the controller.
 */
#include "analytics/crash/CrashReporterSystemBuilder.h"

#include "analytics/crash/internal/ScriptExceptionObserver.h"
#include "analytics/crash/internal/UnhandledExceptionController.h"
#include "engine/scene/Scene.h"

#include <optional>

using namespace KorvaneModules::CrashReporting;

namespace {

// Outside the component, so that the answer remains when the scene has taken `CrashWatch` with it.
bool hasCrashed = false;

/// Keeps what watches for crashes for as long as there is a scene.
class CrashWatch final : public Engine::Component {
public:
    void Begin(PlatformAlertViewText alertText)
    {
        hasCrashed = false;
        scriptException = observer.ScriptException().Subscribe([](const auto&...) { hasCrashed = true; });
        controller.emplace(observer, std::move(alertText));
    }

private:
    // Declared first and so destroyed last: the controller and the subscription both depend on it.
    ScriptExceptionObserver observer;
    std::optional<KorvaneModules::CrashSdk::UnhandledExceptionController> controller;
    Engine::Subscription scriptException;
};

} // namespace

void CrashReporterSystemBuilder::PreBootBuild(PlatformAlertViewText alertText, std::string_view, std::string_view)
{
    Engine::SceneObject& object = Engine::Scene::Create("CrashReporter");
    object.KeepAcrossScenes();
    object.AddComponent<CrashWatch>().Begin(std::move(alertText));
}

bool CrashReporterSystemBuilder::HasCrashed()
{
    return hasCrashed;
}
