#pragma once

#include "engine/base/Describe.h"
#include "net/wire/Proxy.h"

#include <numeric>

template <class T> inline constexpr bool IS_OPTIONAL = false;
template <class T> inline constexpr bool IS_OPTIONAL<std::optional<T>> = true;
template <class T, class Record> inline constexpr bool IS_OPTIONAL<T Record::*> = IS_OPTIONAL<T>;

/// A record is sent as its members in the order of their names. If some are optional, a mask comes first: its lowest
/// bit tells whether the first of those is there, and so on. Bits without a member are set.
template <DescribedClass T> struct Proxy<T>
{
    static void Serialize(Payload& stream, const T& record)
    {
        if (HAS_MASK)
            Proxy<uint32_t>::Serialize(stream, MaskOf(record));
        ForEachMember(record, [&]<class Member>(const Member& member) {
            if constexpr (!IS_OPTIONAL<Member>)
                Proxy<Member>::Serialize(stream, member);
            else if (member)
                Proxy<typename Member::value_type>::Serialize(stream, *member);
        });
    }

    [[gnu::always_inline]] static T Deserialize(PayloadReader& stream)
    {
        T record;
        auto mask = HAS_MASK ? stream.Read<uint32_t>() : 0;
        ForEachMember(record, [&]<class Member>(Member& member) {
            if constexpr (!IS_OPTIONAL<Member>)
                member = Proxy<Member>::Deserialize(stream);
            else
            {
                if (mask & 1)
                    member = Proxy<typename Member::value_type>::Deserialize(stream);
                mask >>= 1;
            }
        });
        return record;
    }

private:
    static uint32_t MaskOf(const T& record)
    {
        uint32_t missing = 0;
        uint32_t bit = 1;
        ForEachMember(record, [&]<class Member>(const Member& member) {
            if constexpr (IS_OPTIONAL<Member>)
            {
                missing |= member ? 0 : bit;
                bit <<= 1;
            }
        });
        return ~missing;
    }

    /// Calls `use` with each member of a record, in the order in which they are sent.
    template <std::size_t next = 0, class Record, class Use>
    [[gnu::always_inline]] static void ForEachMember(Record& record, Use use)
    {
        if constexpr (next < MEMBER_COUNT<T>)
        {
            use(record.*std::get<next>(MEMBERS));
            ForEachMember<next + 1>(record, use);
        }
    }

    static constexpr auto ORDER = [] {
        const auto names = MemberNames<T>();
        std::array<std::size_t, names.size()> order{};
        std::iota(order.begin(), order.end(), 0);
        std::ranges::sort(order, {}, [&](std::size_t i) { return names[i]; });
        return order;
    }();

    static constexpr auto MEMBERS = []<std::size_t... i>(std::index_sequence<i...>)
    {
        return std::tuple{std::get<ORDER[i]>(Members<T>())...};
    }
    (std::make_index_sequence<MEMBER_COUNT<T>>());

    static constexpr bool HAS_MASK =
        std::apply([](auto... member) { return (IS_OPTIONAL<decltype(member)> || ...); }, MEMBERS);
};
