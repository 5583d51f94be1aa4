#pragma once

#include "fibers/Fiber.h"
#include "presentation/elements/KorvaneUIScrollRect.h"

namespace PanelsSample {

/// Pages side by side, each as wide as itself; one of them comes to rest in the window. It takes the sideways drags of
/// the lists on them too.
class Pager final : public Engine::ScrollArea, public Code::Modules::Client::UILayouts::IHorizontalScrollOverride {
public:
    int Page() const { return page; }

    Engine::Handle<ScrollArea> ScrollRect() override { return *this; }
    // A drag that is handed on reaches the methods below as one of its own does.
    void OnDragStart(const Engine::PointerEvent*) override { }
    void OnDragUpdated(const Engine::PointerEvent*) override { }
    void OnDragEnd(const Engine::PointerEvent*) override { }

    void BeginDrag(Engine::PointerEvent& event) override;
    void EndDrag(Engine::PointerEvent& event) override;

private:
    int page = 0;
    Fibers::Fiber settling;
};

} // namespace PanelsSample
