/*
 * Filters one list by another while it is being walked, storing no result. `begin` searches for
 * the first element without a partner, and each increment searches on from the next position
 * through `FirstFrom`. A full walk may call the comparer once for every pair of elements.
 * Iterators point back to the `ItemsNotIn` they came from, so it must outlive them.
 */
#pragma once

#include <algorithm>
#include <cstddef>
#include <iterator>
#include <type_traits>
#include <utility>

namespace KorvaneModules::CollectionUtilities {

/// What `CollectionExtensions::GetItemsNotIn` gives. It refers to lists that have a name and keeps those that have
/// none.
template <class Superset, class Subset, class Comparer> class ItemsNotIn {
    using Position = decltype(std::cbegin(std::declval<Superset&>()));

public:
    using value_type = std::iter_value_t<Position>;

    class const_iterator {
    public:
        using iterator_category = std::forward_iterator_tag;
        using value_type = ItemsNotIn::value_type;
        using difference_type = std::ptrdiff_t;
        using pointer = const value_type*;
        using reference = std::iter_reference_t<Position>;

        const_iterator() = default;
        const_iterator(const ItemsNotIn& items, Position position)
            : items(&items)
            , position(position)
        {
        }

        reference operator*() const { return *position; }
        const_iterator& operator++()
        {
            // Starts one further on, or the search would stop at the same element again. With {1,
            // 2, 3, 4} less {2, 3}, the step from 1 tests 2 and 3 and rests on 4.
            position = items->FirstFrom(std::next(position));
            return *this;
        }
        // The advanced copy is made before the exchange, which then returns the old position.
        const_iterator operator++(int) { return std::exchange(*this, std::next(*this)); }
        bool operator==(const const_iterator& other) const { return position == other.position; }

    private:
        const ItemsNotIn* items = nullptr;
        Position position = {};
    };

    ItemsNotIn(Superset&& superset, Subset&& subset, Comparer comparer)
        : superset(std::forward<Superset>(superset))
        , subset(std::forward<Subset>(subset))
        , comparer(std::move(comparer))
    {
    }

    const_iterator begin() const { return {*this, FirstFrom(std::cbegin(superset))}; }
    const_iterator end() const { return {*this, std::cend(superset)}; }

private:
    Position FirstFrom(Position position) const
    {
        // An empty `subset` lets every element through. When nothing is left the result is the
        // superset's end, which is what `end` holds.
        return std::find_if(position, std::cend(superset), [this](const auto& item) {
            return std::none_of(
                std::cbegin(subset), std::cend(subset), [&](const auto& other) { return comparer(item, other); });
        });
    }

    // For a named list the deduced type is an lvalue reference, so this member is one too and the
    // list must outlive it; a temporary is moved in.
    Superset superset;
    Subset subset;
    Comparer comparer;
};

} // namespace KorvaneModules::CollectionUtilities
