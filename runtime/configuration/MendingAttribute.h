#pragma once

#include "engine/types/AnyRef.h"

#include <algorithm>
#include <fmt/format.h>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace KorvaneModules::Configuration {

/// Class attribute of a configuration class in whose module a slip could cost players something:
///
///     type.Attribute(MendingAttribute(&ShopConfig::Mend));
///
/// `Mend` takes such slips out, lets the module that the game ships with fill the gaps, and gives a line for each. It
/// runs before anybody reads the module, and in the check of a document: so both know the same slips.
class MendingAttribute {
public:
    template <class T>
    explicit MendingAttribute(std::vector<std::string> (*mend)(T& module, const T& shipped))
        : mend([mend](const Engine::AnyRef& module, const Engine::AnyRef& shipped) {
            return mend(*module.As<T>(), shipped ? *shipped.As<T>() : T());
        })
    {
    }

    /// `shipped` may be none.
    std::vector<std::string> Mend(const Engine::AnyRef& module, const Engine::AnyRef& shipped) const
    {
        return mend(module, shipped);
    }

private:
    std::function<std::vector<std::string>(const Engine::AnyRef& module, const Engine::AnyRef& shipped)> mend;
};

/// Takes out the entries that `faultOf` finds a fault in, and gives a line for each. `name` is a member or a function.
template <class Entry, class Name, class FaultOf>
std::vector<std::string> DropFaulty(std::vector<Entry>& entries, Name name, const FaultOf& faultOf)
{
    std::vector<std::string> slips;
    std::erase_if(entries, [&](const Entry& entry) {
        const std::string fault = faultOf(entry);
        if (!fault.empty())
            slips.push_back(fmt::format("\"{}\" doesn't count: {}", std::invoke(name, entry), fault));
        return !fault.empty();
    });
    return slips;
}

/// The same for a list of rules for items. The shipped rules hold for all items that are left without one: whoever
/// publishes a higher limit of lives doesn't mean that they never come back any more.
template <class Rule, class FaultOf>
std::vector<std::string> MendRules(std::vector<Rule>& rules, const std::vector<Rule>& shipped, const FaultOf& faultOf)
{
    std::vector<std::string> slips = DropFaulty(rules, &Rule::Item, faultOf);
    for (const Rule& own : shipped) {
        if (std::ranges::find(rules, own.Item, &Rule::Item) == rules.end())
            rules.push_back(own);
    }
    return slips;
}

} // namespace KorvaneModules::Configuration
