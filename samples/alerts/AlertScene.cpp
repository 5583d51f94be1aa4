/*
 * Runs two kinds of dialog in turn on top of the game's boot sequence: the boot component's
 * StartGame coroutine asks through the platform, shows the answer on a canvas, and repeats or
 * quits by the second answer.
 */
#include "samples/alerts/AlertScene.h"

#include "boot/Boot_DI.h"
#include "engine/Application.h"
#include "engine/scene/Scene.h"
#include "presentation/screens/PlatformAlertView.h"
#include "presentation/screens/PlatformAlertViewImmediateGui.h"

#include <fmt/format.h>

using namespace Engine;

namespace {

/// Buttons on a canvas need the game's systems; nothing else of the game starts.
class AlertBoot final : public Boot_DI {
protected:
    Fibers::Routine LoadAssets(DIContainer*) override { co_return; }
    Fibers::Routine StartGame(Ref<IDIInstanceLocator>) override
    {
        for (bool again = true; again;) {
            // Shared with the callback, which writes the answer while the coroutine is suspended.
            const auto answer = MakeRef<int>();
            co_yield PlatformAlertView::Show(
                "The system asks", "Apples or melons?", "Apples", "Melons", [answer](int given) { *answer = given; });

            const Handle<PlatformAlertViewImmediateGui> dialog =
                Scene::Create("Dialog").AddComponent<PlatformAlertViewImmediateGui>();
            co_yield dialog->Show("On a canvas", fmt::format("The answer was {}. Once more?", *answer), "No", "Yes");
            again = dialog->ClosingResult() == 1;
            // The result is read before the dialog's object goes; the next round makes a new one.
            Scene::Destroy(dialog->GetSceneObject());
        }
        Application::Quit();
    }
};

} // namespace

void StartAlertScene()
{
    Scene::Create("Boot").AddComponent<AlertBoot>();
}
