#pragma once

#include <algorithm>
#include <iterator>
#include <vector>

/// What lists and maps of any kind have in common.
namespace ExtensionsCollection
{
/// The keys of a map, in its order.
template <class Map> std::vector<typename Map::key_type> KeyArray(const Map& map)
{
    std::vector<typename Map::key_type> keys;
    for (const auto& [key, value] : map)
        keys.push_back(key);
    return keys;
}

/// The first entry of a map; an empty map gives one of zeros and empty texts.
template <class Map> std::pair<typename Map::key_type, typename Map::mapped_type> First(const Map& map)
{
    if (map.empty())
        return {};
    return *map.begin();
}

/// The value under a key of a map, or the default when there is none.
template <class Map, class Key>
typename Map::mapped_type GetValueOrDefault(const Map& map, const Key& key, typename Map::mapped_type defaultValue)
{
    if constexpr (requires { map.Find(key); })
    {
        const auto* const value = map.Find(key);
        return value ? *value : defaultValue;
    }
    else
    {
        const auto found = map.find(key);
        return found != map.end() ? found->second : defaultValue;
    }
}

/// The elements as a list.
template <class Sequence> auto ToList(const Sequence& sequence)
{
    return std::vector(std::begin(sequence), std::end(sequence));
}

/// What a function makes of each element.
template <class Sequence, class Converter> auto Convert(const Sequence& sequence, Converter converter)
{
    std::vector<std::decay_t<decltype(converter(*std::begin(sequence)))>> converted;
    std::ranges::transform(sequence, std::back_inserter(converted), converter);
    return converted;
}

/// For how many elements a condition holds.
template <class Sequence, class Predicate> int Count(const Sequence& sequence, Predicate predicate)
{
    return static_cast<int>(std::ranges::count_if(sequence, predicate));
}

/// Goes through the elements with a function of the element and the result so far, and gives the last result.
template <class Sequence, class Function, class Result>
Result Reduce(const Sequence& sequence, Function function, Result result)
{
    for (const auto& element : sequence)
        result = function(element, std::move(result));
    return result;
}

/// Calls an action with each element, and with its place from 0 on if the action takes it.
template <class Sequence, class Action> void Foreach(const Sequence& sequence, Action action)
{
    [[maybe_unused]] int index = 0;
    for (const auto& element : sequence)
        if constexpr (std::is_invocable_v<Action, decltype(element), int>)
            action(element, index++);
        else
            action(element);
}
}
