/*
 * Base for test systems that only hold what they are given. The derived class passes itself and
 * its needs, the constructor moves the references into a tuple, and Got picks one by type, which
 * compiles only if that type is listed exactly once.
 */
#pragma once

#include "composition/ISystemComposer.h"
#include "engine/core/Ref.h"
#include "engine/types/TypeDescription.h"

#include <tuple>
#include <utility>

/// A composer that keeps the services it takes. Their parameters are named after their types.
template <class Self, class... Needs> class Composer : public KorvaneModules::SystemComposition::ISystemComposer {
public:
    explicit Composer(Engine::Ref<Needs>... needs)
        : needs(std::move(needs)...)
    {
    }
    template <class T> const Engine::Ref<T>& Got() const { return std::get<Engine::Ref<T>>(needs); }

    static void Describe(Engine::TypeDescription<Self>& type)
    {
        type.template Is<KorvaneModules::SystemComposition::ISystemComposer>().template Built<Needs...>(
            Engine::SimpleTypeName(typeid(Needs))...);
    }

private:
    std::tuple<Engine::Ref<Needs>...> needs;
};
