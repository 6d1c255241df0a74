#pragma once

#include "net/protocol/WorldModels.h"
#include "server/matches/players/Fighter.h"

class Match;

/// A fuel container, which gives one rod.
struct Container : PhotonProp
{
    FuelContainerState State{};
    Fighter* Operator = nullptr; ///< who is switching it on

    // In seconds.
    double NextStep = INFINITY; ///< on the engine's clock: when it is switched on, or has extracted the rod
    double Work = 0;            ///< left of the extraction while that isn't running
};

/// The way of the fuel rods from their containers to the drop zone, in the mode that has them.
class Fuel
{
public:
    /// Chooses the containers' places: one in a mission, more for a company.
    explicit Fuel(Match& match);

    /// Takes what a player does at a container.
    void Operate(Fighter& player, int32_t id, FuelContainerAction action);

    /// Shows that a player's weapon has hit a container, which takes no harm.
    void Hit(Fighter& attacker, int32_t id);

    /// Puts a rod into a player's hand; false when he can't carry one.
    bool GiveRod(Fighter& player);

    /// Takes a player's rod into the drop zone that he stands in.
    void Deposit(Fighter& player, int32_t dropZoneId);

    /// Has a player who is hurt begin again with the container that he is switching on.
    void Interrupt(const Fighter& player);

    /// Has a player who dies or leaves drop his rod and let go of his container.
    void LetGo(Fighter& player);

    /// All containers.
    const std::vector<Container>& Containers() const { return m_Containers; }

    /// A container that is extracting, or null.
    const Container* FindExtracting() const;

    /// Stops a container's extraction until a player switches it on again.
    void Jam(int32_t id);

    /// How often that has happened.
    int32_t Jams() const { return m_Jams; }

    /// Whether all rods are in the drop zone.
    bool IsAllIn() const { return m_Deposits.size() == m_Containers.size(); }

    /// Lets the containers work.
    void Tick();

    /// Shows a player the containers and the rods that have left them.
    void Show(const Fighter& to);

private:
    void Cancel(Container& container);
    void SetState(Container& container, FuelContainerState state);
    void TakeRod(Fighter& player);
    void SetCarrying(Fighter& player, bool isCarrying);

    Match& m_Match;
    std::vector<Container> m_Containers;
    std::vector<int32_t> m_Deposits; // the drop zone of each
    int32_t m_Jams = 0;
};
