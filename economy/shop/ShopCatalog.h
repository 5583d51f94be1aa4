/*
 * Declares the catalog's items, the configuration module that holds them and the interface for
 * finding them. An identifier type wraps the plain string of an item, converts from and to strings
 * and can serve as a key in hashed containers. The catalog itself stores only a getter for the
 * configuration.
 */
#pragma once

#include "economy/purchasing/Purchase.h"
#include "runtime/configuration/IConfigurationGetterFactory.h"

#include <optional>

namespace KorvaneModules::ShopCatalog {

struct CatalogItemIdentifier {
    CatalogItemIdentifier() = default;
    // Not explicit, so that a string such as `CatalogItem::Identifier` can be passed where an
    // identifier is wanted.
    CatalogItemIdentifier(std::string value)
        : value(std::move(value))
    {
    }
    // Lets a literal be passed too: going through `std::string` would take two conversions, and
    // C++ makes only one by itself. The pointer must not be null.
    CatalogItemIdentifier(const char* value)
        : value(value)
    {
    }

    std::string value;

    operator const std::string&() const { return value; }
    const std::string& ToString() const { return value; }
    // Hashes the same string that `==` compares, so equal identifiers have equal hashes.
    size_t GetHashCode() const { return std::hash<std::string>()(value); }
    bool operator==(const CatalogItemIdentifier&) const = default;

    static void Describe(TypeDescription<CatalogItemIdentifier>& type);
};

struct CatalogItem {
    std::string Identifier;
    std::string Category;
    // Shared by the copies that the lookups return, so a change to it shows in all of them.
    Ref<Purchasing::Purchase> Purchase;

    static void Describe(TypeDescription<CatalogItem>& type);
};

struct ShopCatalogConfig {
    std::vector<CatalogItem> CatalogItems;

    /// As in the shop, all rewards of an item can be given.
    static std::vector<std::string> Mend(ShopCatalogConfig& module, const ShopCatalogConfig& shipped);
    static void Describe(TypeDescription<ShopCatalogConfig>& type);
};

/// What features can sell by themselves, beside the shop's list.
class IShopCatalog {
public:
    virtual ~IShopCatalog() = default;

    /// The first with exactly this identifier.
    virtual std::optional<CatalogItem> GetCatalogItem(const CatalogItemIdentifier& identifier) const = 0;
    // Those whose category is exactly this one, in the configuration's order.
    virtual std::vector<CatalogItem> GetCatalogItemWithCategory(const std::string& category) const = 0;
};

class ShopCatalog final : public IShopCatalog {
public:
    explicit ShopCatalog(Ref<PuzzleGames::Configuration::IConfigGetter<ShopCatalogConfig>> config);

    std::optional<CatalogItem> GetCatalogItem(const CatalogItemIdentifier& identifier) const override;
    std::vector<CatalogItem> GetCatalogItemWithCategory(const std::string& category) const override;

private:
    const Ref<PuzzleGames::Configuration::IConfigGetter<ShopCatalogConfig>> config;
};

} // namespace KorvaneModules::ShopCatalog
