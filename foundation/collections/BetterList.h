#pragma once

#include "foundation/collections/IBetterList.h"

#include <algorithm>
#include <concepts>
#include <cstdint>
#include <functional>
#include <span>
#include <stdexcept>
#include <string>
#include <utility>
#include <vector>

namespace KorvaneModules::CollectionUtilities {

namespace Details {

struct NoInterface { };
template <class T>
concept FitsInterface = std::equality_comparable<T> && std::copyable<T>;

} // namespace Details

/// A list over one array that grows and is used as a stack at its end. What is taken out is let go at once, so the
/// list keeps nothing alive. An index outside the elements throws `std::out_of_range`.
/// It is an `IBetterList` when its elements can be copied and compared, which some operations of that need.
template <class T>
class BetterList final : public std::conditional_t<Details::FitsInterface<T>, IBetterList<T>, Details::NoInterface> {
public:
    using value_type = T;
    using iterator = ListWalker<BetterList, T>;
    using const_iterator = ListWalker<const BetterList, const T>;

    /// Its length is the capacity; empty until the first element comes.
    std::vector<T> buffer;
    /// The elements are the slots 0 to `size` - 1.
    int32_t size = 0;

    int32_t Count() const { return size; }
    T& operator[](int32_t index) { return buffer[Checked(index)]; }
    const T& operator[](int32_t index) const { return buffer[Checked(index)]; }

    void Add(T item)
    {
        if (static_cast<size_t>(size) == buffer.size())
            buffer.resize(std::max<size_t>(FirstCapacity, 2 * buffer.size()));
        buffer[static_cast<size_t>(size)] = std::move(item);
        ++size;
    }
    void Push(T item) { Add(std::move(item)); }
    T Pop()
    {
        T last = std::move(Last());
        --size;
        buffer[static_cast<size_t>(size)] = T();
        return last;
    }
    T& Last() { return (*this)[size - 1]; }
    const T& Last() const { return (*this)[size - 1]; }
    const T& Peek() const { return Last(); }

    /// The array stays.
    void Clear()
    {
        while (size > 0)
            Pop(); // Taken out first: what an element does as it dies may reach this list.
    }
    /// The array goes too.
    void Release()
    {
        const std::vector<T> removed = std::move(buffer);
        buffer = {};
        size = 0;
    }

    /// `items` may be this very list.
    template <class Items> void AddRange(const Items& items) { InsertRange(items, size); }
    void AddRange(std::span<const T> items) { InsertRange(items, size); }
    void InsertRange(std::span<const T> items, int32_t index) { InsertRange<std::span<const T>>(items, index); }
    /// Before the element at `index`; at the end when `index` is the size.
    template <class Items> void InsertRange(const Items& items, int32_t index)
    {
        if (index != size)
            Checked(index);
        const std::vector<T> inserted(std::begin(items), std::end(items));
        for (const T& item : inserted)
            Add(item);
        std::rotate(buffer.begin() + index, buffer.begin() + size - static_cast<int32_t>(inserted.size()),
            buffer.begin() + size);
    }

    /// The first one that is equal.
    void Remove(const T& item)
    {
        const auto place = std::find(begin(), end(), item);
        if (place != end())
            RemoveAt(place.Index());
    }
    /// Nothing happens when `index` is the size or more.
    void RemoveAt(int32_t index)
    {
        if (index >= size)
            return;
        [[maybe_unused]] const T removed = std::move((*this)[index]);
        std::move(buffer.begin() + index + 1, buffer.begin() + size, buffer.begin() + index);
        --size;
        buffer[static_cast<size_t>(size)] = T();
    }

    bool Contains(const T& item) const { return std::find(begin(), end(), item) != end(); }
    bool Contains(const T& item, const std::function<bool(const T&, const T&)>& equal) const
    {
        return std::any_of(begin(), end(), [&](const T& element) { return equal(element, item); });
    }

    /// Trims the array to the elements and shows it. Good until the list grows or goes.
    std::span<T> ToArray()
    {
        buffer.resize(static_cast<size_t>(size));
        buffer.shrink_to_fit();
        return buffer;
    }

    iterator begin() { return iterator(*this); }
    iterator end() { return {}; }
    const_iterator begin() const { return const_iterator(*this); }
    const_iterator end() const { return {}; }

private:
    static constexpr size_t FirstCapacity = 32;

    size_t Checked(int32_t index) const
    {
        if (index < 0 || index >= size)
            throw std::out_of_range(
                "Index " + std::to_string(index) + " of a list of " + std::to_string(size) + " elements");
        return static_cast<size_t>(index);
    }
};

} // namespace KorvaneModules::CollectionUtilities
