/*
 * Declares the composer that holds the theme factory by its interface, which keeps the concrete
 * class out of this header.
 */
#pragma once

#include "composition/ISystemComposer.h"
#include "content/ground/IVisualLevelThemeFactory.h"

namespace Client::Quarlow {

class VisualLevelThemeSystem final : public KorvaneModules::SystemComposition::ISystemComposer {
public:
    VisualLevelThemeSystem();

    Ref<IVisualLevelThemeFactory> visualLevelThemeFactory;

    static void Describe(TypeDescription<VisualLevelThemeSystem>& type);
};

} // namespace Client::Quarlow
