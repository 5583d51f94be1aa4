#pragma once

#include "engine/ui/ScrollArea.h"
#include "foundation/EngineNames.h"

#include <any>
#include <functional>
#include <optional>
#include <vector>

namespace Client {

/// A list that scrolls up and down, with one row for each data object. It builds its rows anew late in a frame in which
/// data, row template or bind method were set; the old rows stay among the items until that frame ends.
class UIList final : public Component {
public:
    /// Stands above all rows.
    Handle<Engine::UiRect> topSpacingTemplate;
    /// A row in the view itself, which gets switched off, or the root of a loaded template.
    Handle<Engine::UiRect> itemTemplate;

    const Handle<Engine::UiRect>& ItemTemplate() const { return itemTemplate; }
    void SetItemTemplate(Handle<Engine::UiRect> value);
    const std::optional<std::vector<std::any>>& DataSource() const { return dataSource; }
    template <class T> void SetDataSource(const std::vector<T>& objects)
    {
        dataSource.emplace(objects.begin(), objects.end());
        needRebuild = true;
    }
    /// Fills each new row. T is exactly what the data source holds; anything else is an error when its row is bound.
    template <class T> void SetBindMethod(std::function<void(int index, Engine::UiRect& row, const T& data)> bind)
    {
        bindMethod = [bind = std::move(bind)](int index, Engine::UiRect& row, const std::any& data) {
            CheckType(data, typeid(T));
            bind(index, row, std::any_cast<const T&>(data));
        };
        needRebuild = true;
    }

    /// The rows, the top spacing included.
    std::vector<Handle<Engine::UiRect>> GetItems() const;
    /// None where there is no such row.
    Handle<Engine::UiRect> Get(int index) const;
    /// What `LateUpdate` does when it is needed.
    void Rebuild();

    void Created() override;
    void LateUpdate() override;

    static void Describe(TypeDescription<UIList>& type);

private:
    static void CheckType(const std::any& data, const std::type_info& wanted);
    void HideItemTemplate() const;
    void EnsureSetup();
    Engine::UiRect& PlaceRow(const Engine::UiRect& rowTemplate, float y) const;

    std::function<void(int, Engine::UiRect&, const std::any&)> bindMethod;
    std::optional<std::vector<std::any>> dataSource;
    bool needRebuild = true;
    Handle<Engine::ScrollArea> scrollRect;
    Handle<Engine::UiRect> content;
};

} // namespace Client
