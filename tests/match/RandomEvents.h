#pragma once

#include "net/rooms/GameRoomEvents.h"
#include "net/wire/RoomMessage.h"

#include <random>

/// Chance that is the test's own, so that what the game draws doesn't change it.
class Dice
{
public:
    explicit Dice(uint32_t seed) : m_Numbers(seed) {}

    int Below(std::size_t end) { return static_cast<int>(m_Numbers() % end); }
    template <class List> auto OneOf(const List& list) { return list[Below(std::size(list))]; }

private:
    std::mt19937 m_Numbers;
};

/// Makes up events of a room that are well formed, and no more than that. Numbers are small and texts few, so that they
/// often mean somebody or something that is there.
class RandomEvents
{
public:
    /// Most players get this loadout, or nobody would ever be armed.
    RandomEvents(Dice& dice, PhotonLoadout usual) : m_Dice(dice), m_Usual(std::move(usual)) {}

    Realtime::EventData Next()
    {
        const int place = m_Dice.Below(MEMBER_COUNT<GameRoomEvents>);
        Payload payload;
        int each = 0;
        std::apply([&](auto... hook) { ((each++ == place ? WriteValuesOf(hook, payload) : void()), ...); },
                   Members<GameRoomEvents>());
        return {static_cast<uint8_t>(GameRoomEvents::FIRST_CODE + place), {{PAYLOAD_KEY, payload}}};
    }

private:
    static constexpr int FEW = 6;
    static constexpr const char* TEXTS[] = {"",
                                            "{0}<b>",
                                            "Player2",
                                            "standard_ied",
                                            "standard_decoy",
                                            "standard_forcefield",
                                            "standard_teleport",
                                            "standard_incendiary",
                                            "saber",
                                            "fuel_container",
                                            "explosive_gas",
                                            "medkit",
                                            "fury",
                                            "drop_zone"};

    template <class... Values> void WriteValuesOf(void (GameRoomEvents::*)(Values...), Payload& payload)
    {
        (Write<std::decay_t<Values>>(payload), ...);
    }

    template <class T> void Write(Payload& payload)
    {
        T value{};
        Fill(value);
        Proxy<T>::Serialize(payload, value);
    }

    template <class T> void Fill(T& value)
    {
        if constexpr (std::is_enum_v<T>)
            value = static_cast<T>(m_Dice.Below(FEW));
        else if constexpr (std::is_arithmetic_v<T>)
            value = static_cast<T>(m_Dice.Below(8) ? m_Dice.Below(FEW) : m_Dice.OneOf(std::array{-1, 100, 30'000}));
        else if constexpr (std::is_base_of_v<glm::vec3, T>)
            value = T(m_Dice.Below(3) * 5.0f, m_Dice.Below(2), m_Dice.Below(3) * 5.0f);
        else
            std::apply([&](auto... member) { (Fill(value.*member), ...); }, Members<T>());
    }

    void Fill(std::string& text) { text = m_Dice.OneOf(TEXTS); }

    void Fill(PhotonLoadout& loadout)
    {
        loadout = m_Usual;
        if (m_Dice.Below(FEW) == 0)
            Fill<PhotonLoadout>(loadout);
    }

    template <class T> void Fill(std::optional<T>& value)
    {
        if (m_Dice.Below(FEW) > 0)
            Fill(value.emplace());
    }

    template <class T> void Fill(std::vector<T>& list)
    {
        list.resize(m_Dice.Below(FEW));
        for (auto& element : list)
            Fill(element);
    }

    template <class Key, class Value> void Fill(OrderedMap<Key, Value>& map)
    {
        for (int key = m_Dice.Below(FEW); key > 0; --key)
            Fill(map[static_cast<Key>(key)]);
    }

    Dice& m_Dice;
    const PhotonLoadout m_Usual;
};
