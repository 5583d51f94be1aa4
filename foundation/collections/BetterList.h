#pragma once

#include <algorithm>
#include <cstdint>
#include <span>
#include <stdexcept>
#include <string>
#include <utility>
#include <vector>

namespace KorvaneModules::CollectionUtilities {

/// A list over one array that grows and is used as a stack at its end. What is taken out is let go at once, so the
/// list keeps nothing alive. An index outside the elements throws `std::out_of_range`.
template <class T> class BetterList {
public:
    using value_type = T;
    using iterator = T*;
    using const_iterator = const T*;

    /// Its length is the capacity; empty until the first element comes.
    std::vector<T> buffer;
    /// The elements are the slots 0 to `size` - 1.
    int32_t size = 0;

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
        // Taken out first: what an element does as it dies may reach this list.
        std::vector<T> removed(buffer.size());
        std::swap(removed, buffer);
        size = 0;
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
            RemoveAt(static_cast<int32_t>(place - begin()));
    }
    /// Nothing happens when `index` is the size or more.
    void RemoveAt(int32_t index)
    {
        if (index >= size)
            return;
        const T removed = std::move((*this)[index]);
        std::move(begin() + index + 1, end(), begin() + index);
        --size;
        buffer[static_cast<size_t>(size)] = T();
    }

    bool Contains(const T& item) const { return std::find(begin(), end(), item) != end(); }
    template <class Equal> bool Contains(const T& item, const Equal& equal) const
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

    T* begin() { return buffer.data(); }
    T* end() { return buffer.data() + size; }
    const T* begin() const { return buffer.data(); }
    const T* end() const { return buffer.data() + size; }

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
