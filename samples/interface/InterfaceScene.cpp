/*
 * Puts one view on the screen in which tabs switch pages, buttons change a coin count, a long list
 * pays coins out and a settings dialog opens and closes. StartInterfaceScene adds the boot
 * component; its StartGame copies the view, adds a Gallery to it and calls Open with the
 * presenter. Open wires the buttons and fills the list before it shows the view, and from then on
 * clicks drive everything. The count lives in one field that is changed through SetCoins alone, so
 * the label, the bar and the Empty button agree.
 */
#include "samples/interface/InterfaceScene.h"

#include "boot/Boot_DI.h"
#include "composition/DIContainer.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Button.h"
#include "fibers/Fiber.h"
#include "presentation/canvas/ProgressBar.h"
#include "presentation/elements/ObjectQueries.h"
#include "presentation/elements/UIList.h"
#include "presentation/screens/CanvasView.h"
#include "presentation/screens/IViewPresenter.h"

#include <array>
#include <fmt/format.h>

using namespace Engine;
using KorvaneModules::CanvasViewPresentation::CanvasView;
using KorvaneModules::ViewPresentation::IViewPresenter;
using Query = Client::SceneObjectQueryExtensions;

namespace {

constexpr int CoinsUntilFull = 10;
constexpr size_t RowCount = 200;
constexpr std::array Pages = {"Buttons", "Pieces", "Rows"};
constexpr std::array RowIcons = {"Coin", "Heart", "Magnet", "Gift", "Compass", "Star", "Snowflake"};

Handle<CanvasView> CreateView(const char* path)
{
    return Scene::Copy(Resources::Load<CanvasView>(path));
}

void OnClick(SceneObject& root, std::string_view name, std::function<void()> action)
{
    Query::Q<Button>(root, name)->AddListener(std::move(action));
}

class Gallery final : public Component {
public:
    void Open(Ref<IViewPresenter> viewPresenter)
    {
        presenter = std::move(viewPresenter);
        SceneObject& view = GetSceneObject();
        // The lambda copies the pointer, not the loop's variable, and it points to a string
        // literal, so it is still good when the tab is clicked long after the loop.
        for (const char* const page : Pages)
            OnClick(view, fmt::format("{}Tab", page), [this, page] { ShowPage(page); });
        OnClick(view, "Collect", [this] { SetCoins(coins + 1); });
        OnClick(view, "Empty", [this] { SetCoins(0); });
        OnClick(view, "Settings", [this] { OpenSettings(); });
        FillList();
        // Brings the label, the bar and the Empty button to the state for no coins before the view
        // is first shown.
        SetCoins(0);
        presenter->ShowInstantly(view.Find<CanvasView>());
    }

private:
    void ShowPage(std::string_view shown)
    {
        // Goes through all pages, so showing one also hides the others. The comparison is by text,
        // since one side is a string_view.
        for (const char* const page : Pages)
            Query::Q(GetSceneObject(), page)->SetActive(page == shown);
    }

    void SetCoins(int count)
    {
        coins = count;
        SceneObject& view = GetSceneObject();
        Query::Q<TextLabel>(*Query::Q(view, "Coins"))->SetText(std::to_string(coins));
        // The bar stops at full while the label counts on: with 13 coins the label reads 13 and
        // the bar 10 of 10.
        Query::Q<KorvaneModules::KorvaneUI::ProgressBar>(view)->SetProgressAndText(
            std::min(coins, CoinsUntilFull), CoinsUntilFull);
        Query::Q<Button>(view, "Empty")->isInteractable = coins > 0;
    }

    void FillList()
    {
        std::vector<std::string> icons;
        // The seven icons come round again and again: row 0 has the coin, row 6 the snowflake, row
        // 7 the coin once more.
        for (size_t i = 0; i < RowCount; ++i)
            icons.push_back(fmt::format("Interface/Icons/{}", RowIcons[i % RowIcons.size()]));

        const Handle<Client::UIList> list = Query::Q<Client::UIList>(GetSceneObject());
        list->SetDataSource(icons);
        list->SetBindMethod<std::string>([this](int index, UiRect& rect, const std::string& icon) {
            SceneObject& row = rect.GetSceneObject();
            Query::Q<Image>(row, "Icon")->SetSprite(Resources::Load<Sprite>(icon));
            Query::Q<TextLabel>(row, "Label")->SetText(fmt::format("Row {}", index + 1));
            // The button is switched off before the coin is counted, so a bound row pays only
            // once. The lambda takes a handle to the button, as the row's reference is gone by
            // then.
            OnClick(row, "Claim", [this, claim = Query::Q<Button>(row)] {
                claim->isInteractable = false;
                SetCoins(coins + 1);
            });
        });
    }

    void OpenSettings()
    {
        // Nothing sets this handle back by hand: the dialog can be opened again because the handle
        // tests false once its view is destroyed.
        if (settings)
            return;
        settings = CreateView("Samples/Interface/Settings");
        OnClick(settings->ViewObject(), "Close", [this] { fiber.Start(CloseSettings()); });
        fiber.Start(presenter->Show(settings));
    }

    Fibers::Routine CloseSettings()
    {
        // Waits until the view is hidden; destroying it earlier would take it away in the middle
        // of its exit.
        co_yield presenter->Hide(settings);
        Scene::Destroy(settings->ViewObject());
    }

    Ref<IViewPresenter> presenter;
    Handle<CanvasView> settings;
    int coins = 0;
    Fibers::Fiber fiber;
};

/// The game's systems give buttons their sounds and toggles their settings; nothing else of the game starts.
class GalleryBoot final : public Boot_DI {
protected:
    Fibers::Routine LoadAssets(DIContainer*) override { co_return; }
    Fibers::Routine StartGame(Ref<IDIInstanceLocator> locator) override
    {
        CreateView("Samples/Interface/View")->ViewObject().AddComponent<Gallery>().Open(locator->Get<IViewPresenter>());
        co_return;
    }
};

} // namespace

void StartInterfaceScene()
{
    Scene::Create("Boot").AddComponent<GalleryBoot>();
}
