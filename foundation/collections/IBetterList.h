#pragma once

#include <cstddef>
#include <cstdint>
#include <functional>
#include <iterator>
#include <span>
#include <type_traits>

namespace KorvaneModules::CollectionUtilities {

/// Walks a list by position and asks for its length at every step: what is added meanwhile is visited, and a removal
/// shifts what comes next.
template <class List, class Element> class ListWalker {
public:
    using iterator_category = std::forward_iterator_tag;
    using value_type = std::remove_const_t<Element>;
    using difference_type = std::ptrdiff_t;
    using pointer = Element*;
    using reference = Element&;

    /// The end of every list.
    ListWalker() = default;
    explicit ListWalker(List& list)
        : list(&list)
    {
    }

    int32_t Index() const { return index; }
    Element& operator*() const { return (*list)[index]; }
    Element* operator->() const { return &**this; }
    ListWalker& operator++()
    {
        ++index;
        return *this;
    }
    ListWalker operator++(int)
    {
        const ListWalker before = *this;
        ++index;
        return before;
    }
    bool operator==(const ListWalker& other) const
    {
        return IsAtEnd() || other.IsAtEnd() ? IsAtEnd() == other.IsAtEnd() : index == other.index;
    }

private:
    bool IsAtEnd() const { return !list || index >= list->Count(); }

    List* list = nullptr;
    int32_t index = 0;
};

/// The operations of a `BetterList`, for code that doesn't want to know how the elements are kept.
template <class T> class IBetterList {
public:
    virtual ~IBetterList() = default;

    virtual void Push(T item) = 0;
    virtual T Pop() = 0;
    virtual const T& Peek() const = 0;
    virtual T& Last() = 0;
    virtual void Clear() = 0;
    virtual void Release() = 0;
    virtual void Add(T item) = 0;
    virtual void AddRange(std::span<const T> items) = 0;
    virtual void InsertRange(std::span<const T> items, int32_t index) = 0;
    virtual void Remove(const T& item) = 0;
    virtual void RemoveAt(int32_t index) = 0;
    virtual bool Contains(const T& item) const = 0;
    /// `equal` gets the element first.
    virtual bool Contains(const T& item, const std::function<bool(const T&, const T&)>& equal) const = 0;
    virtual std::span<T> ToArray() = 0;

    virtual int32_t Count() const = 0;
    virtual const T& operator[](int32_t index) const = 0;
    ListWalker<const IBetterList, const T> begin() const { return ListWalker<const IBetterList, const T>(*this); }
    ListWalker<const IBetterList, const T> end() const { return {}; }
};

} // namespace KorvaneModules::CollectionUtilities
