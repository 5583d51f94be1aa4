/*
 * Walks through the classes of the engine's type modules and checks that the JSON ids tell stored
 * subclasses apart.
 */
#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"

#include <algorithm>
#include <gtest/gtest.h>
#include <set>

using Engine::TypeInfo;
using Engine::Types;

/// A class with the id of another would be read back as that one.
TEST(GameTypes, StoredSubclassesHaveIdsOfTheirOwn)
{
    // Keyed by base and id: two classes may share an id as long as they have no base in common.
    std::set<std::pair<Engine::TypeId, std::string>> idsBelowBase;
    for (const auto& module : Types::Modules()) {
        for (const auto& type : module->Classes()) {
            const std::vector<Engine::TypeId> bases = type->AllBases();
            const bool inheritsId = std::any_of(bases.begin(), bases.end(), [](Engine::TypeId base) {
                const TypeInfo* const info = Types::Find(base);
                return info && info->jsonTypeId;
            });
            // A concrete class below a base with an id needs its own; abstract ones are exempt, as
            // no object has such a type.
            EXPECT_TRUE(type->jsonTypeId || type->isAbstract || !inheritsId) << type->fullName;
            if (!type->jsonTypeId)
                continue;
            for (const Engine::TypeId base : bases)
                EXPECT_TRUE(idsBelowBase.emplace(base, *type->jsonTypeId).second) << type->fullName;
        }
    }
}
