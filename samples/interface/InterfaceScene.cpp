#include "samples/interface/InterfaceScene.h"

#include "engine/audio/AudioSource.h"
#include "engine/core/Clock.h"
#include "engine/render/Camera.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Image.h"
#include "engine/ui/TextLabel.h"

#include <fmt/format.h>

using namespace Engine;

namespace {

class PiggyBank final : public Component {
public:
    static constexpr int CoinsUntilFull = 10;

    void Start() override
    {
        collect = Part<Button>("Panel/Collect")->Clicked().Subscribe([this] {
            SetCoins(coins + 1);
            Part<AudioSource>("Panel/Collect")->Play();
        });
        empty = Part<Button>("Empty")->Clicked().Subscribe([this] { SetCoins(0); });
        pause = Part<Button>("Pause")->Clicked().Subscribe([this] { TogglePause(); });
        back = Part<Button>("Back")->Clicked().Subscribe([this] { SetCoins(coins > 0 ? coins - 1 : 0); });
        SetCoins(0);
    }

    void Update() override
    {
        if (!isPaused)
            seconds += Clock::FrameTime();
        const int whole = static_cast<int>(seconds);
        Part<TextLabel>("Clock/Label")->SetText(fmt::format("{}:{:02}", whole / 60, whole % 60));
    }

private:
    template <class T> Handle<T> Part(const char* path) const
    {
        return GetSceneObject().FindDescendant(path)->Find<T>();
    }
    void SetCoins(int count)
    {
        coins = count;
        const int inBar = coins > 0 && coins % CoinsUntilFull == 0 ? CoinsUntilFull : coins % CoinsUntilFull;
        Part<TextLabel>("Coins/Label")->SetText(std::to_string(coins));
        Part<TextLabel>("Panel/Progress/Label")->SetText(fmt::format("{}/{}", inBar, CoinsUntilFull));
        Part<Image>("Panel/Progress/Fill")->SetFillAmount(static_cast<float>(inBar) / CoinsUntilFull);
        Part<Button>("Empty")->isInteractable = coins > 0;
    }
    void TogglePause()
    {
        isPaused = !isPaused;
        Part<Image>("Pause/Face/Icon")
            ->SetSprite(Resources::Load<Sprite>(isPaused ? "Interface/Icons/Play" : "Interface/Icons/Pause"));
    }

    int coins = 0;
    float seconds = 0.0f;
    bool isPaused = false;
    Subscription collect;
    Subscription empty;
    Subscription pause;
    Subscription back;
};

} // namespace

void StartInterfaceScene()
{
    Scene::Create("EventSystem").AddComponent<EventSystem>();
    Scene::Create("Listener").AddComponent<AudioListener>();
    Camera& camera = Scene::Create("Camera").AddComponent<Camera>();
    camera.orthographic = true;
    camera.nearPlane = -100.0f;
    camera.farPlane = 100.0f;
    camera.backgroundColor = {0.45f, 0.78f, 0.95f, 1.0f};
    SceneObject& view = Scene::Copy(Resources::Load<SceneObject>("Samples/Interface/View"));
    view.Find<Canvas>()->camera = camera;
    view.AddComponent<PiggyBank>();
}
