#include "server/matches/RoundFixture.h"

using BadOperationsTest = RoundFixture;

TEST_F(BadOperationsTest, NobodyHearsOfWhatAPlayerCannotDo)
{
    auto& ann = PlayAlone(GameMode::TeamDeathmatch);
    auto& bob = Join();
    ASSERT_TRUE(Hears<&Events::OnSetTeamDeathmatchMatchState>(bob, 2.2));
    bob.ImmuneUntil = 0;
    const int32_t zone = GoTo(ann, "drop_zone").Id;
    const auto here = ann.Position();
    const auto placeFor = [&](bool isSeen) { // from here, but not near
        for (const auto& each : Game->Map.SpawnPoints)
            if (const auto body = each->Position + ann.Chest() - here;
                distance(here, each->Position) > 15 && Game->Ground().IsInSight(ann.Chest(), body) == isSeen)
                return each->Position;
        return here;
    };
    bob.Movement.Position = placeFor(true);
    auto as = As(ann);

    const auto isIgnored = [&](const auto& act) {
        Heard.clear();
        act();
        return Heard.empty();
    };
    EXPECT_TRUE(isIgnored([&] { as.SendPropDropZoneDepositFuelRod(zone); }));
    EXPECT_TRUE(isIgnored([&] { as.SendPropTeleporterTeleport(zone); }));
    EXPECT_TRUE(isIgnored([&] { as.SendPropEmitted(here, 0, "explosive_gas"); })) << "but in training";
    EXPECT_TRUE(isIgnored([&] { as.SendInfectedSpawned("infected_slave"); })) << "but in training";
    EXPECT_TRUE(isIgnored([&] { as.SendKitEmitted(bob.Position(), {}); }));
    EXPECT_TRUE(isIgnored([&] { as.SendKitEmitted(here, glm::vec3(NAN)); }));
    EXPECT_TRUE(isIgnored([&] { as.SendSetWeaponSlot(WeaponSlotType{3}); }));
    EXPECT_TRUE(isIgnored([&] { as.SendPlayerCommand({0, PlayerCommandType{9}}); }));
    EXPECT_TRUE(isIgnored([&] { as.SendHitPlayer({{bob.PhotonNumber, BodyPart{99}, 1}}); }));
    EXPECT_TRUE(isIgnored([&] { as.SendHitPlayer({{bob.PhotonNumber, BodyPart::Body, -5}}); }));

    as.SendKitEmitted(here, {});
    EXPECT_TRUE(isIgnored([&] { as.SendKitDeployed(0, here + glm::vec3(45, 0, 0), {}); })) << "further than any throw";

    ann.Loadout->Kit = PhotonKit::None();
    EXPECT_TRUE(isIgnored([&] { as.SendKitEmitted(here, {}); }));
    const auto hit = [&] { as.SendHitPlayer({{bob.PhotonNumber, BodyPart::Body, 1}}); };
    as.SendSetWeaponSlot(WeaponSlotType::MeleeWeapon);
    as.SendPlayerCommand({0, PlayerCommandType::Fire});
    EXPECT_TRUE(isIgnored(hit)) << "a blow from afar";
    as.SendSetWeaponSlot(WeaponSlotType::PrimaryWeapon);
    EXPECT_TRUE(isIgnored(hit)) << "without a shot";
    as.SendPlayerCommand({0, PlayerCommandType::Fire});
    EXPECT_FALSE(isIgnored(hit));
    bob.Movement.Position = placeFor(false);
    Clock::Advance(0.2);
    as.SendPlayerCommand({0, PlayerCommandType::Fire});
    EXPECT_TRUE(isIgnored(hit)) << "through a wall";

    as.SendPlayerSuicide(PlayerDeathType::Falling, 0);
    EXPECT_TRUE(isIgnored(hit));
    EXPECT_TRUE(isIgnored([&] { as.SendPlayerCommand({0, PlayerCommandType::Fire}); }));
    EXPECT_TRUE(isIgnored([&] { as.SendPlayerSuicide(PlayerDeathType::Falling, 0); }));
}

TEST_F(BadOperationsTest, WhoRunsOffInTheWarmUpIsPutBack)
{
    Open(GameMode::Mayhem);
    auto& ann = Join();
    ASSERT_TRUE(Hears<&Events::OnPlayerRespawned>(ann, 6));
    const auto start = ann.Position();
    As(ann).SendUpdateCharacterState(start + glm::vec3(9, 0, 0), 0, 0, PlayerStates::Grounded, 0);
    EXPECT_TRUE(Hears<&Events::OnCorrectMovement>(ann));
    EXPECT_EQ(ann.Position(), start);
}

TEST_F(BadOperationsTest, NobodyIsAcrossTheMapSoonerThanHeCanWalk)
{
    auto& ann = PlayAlone(GameMode::Mayhem);
    const auto isSetBack = [&](float metres, double seconds) {
        Clock::Advance(seconds);
        const auto goal = ann.Position() + glm::vec3(metres, 0, 0);
        As(ann).SendUpdateCharacterState(goal, 0, 0, PlayerStates::Grounded, Game->Room.RoomTime());
        return Hears<&Events::OnCorrectMovement>(ann);
    };
    EXPECT_FALSE(isSetBack(0.3f, 0.05));
    EXPECT_TRUE(isSetBack(40, 0.05));
    EXPECT_FALSE(isSetBack(40, 8)) << "his link was silent, and he has walked on";
}

/// Persons who come and go, and meanwhile do anything: mostly with things that are there, and at times in garbled
/// words.
class Riot : public RoundFixture, public testing::WithParamInterface<GameMode>
{
protected:
    std::size_t Below(std::size_t limit) { return m_Dice() % limit; }
    template <class T> T OneOf(std::initializer_list<T> all) { return all.begin()[Below(all.size())]; }
    template <class T> T Any(std::size_t count) { return static_cast<T>(Below(count + 1)); } // or one too many

    /// The id of a prop, of a container or a kit that was laid lately, or of nothing; and where to be for it.
    std::pair<int32_t, glm::vec3> AnyThing(const Fighter& person)
    {
        const auto& prop = *Game->Map.Props[Below(Game->Map.Props.size())];
        const auto& containers = Game->Fuel.Containers();
        const auto container = containers.empty() ? Container() : containers[Below(containers.size())];
        return OneOf<std::pair<int32_t, glm::vec3>>({{prop.Id, {prop.XPos, prop.YPos, prop.ZPos}},
                                                     {container.Id, container.Position},
                                                     {m_LastKit, person.Position()},
                                                     {OneOf({0, -1, INT32_MAX}), glm::vec3(Below(600)) - 300.0f}});
    }

    Realtime::EventData AnyOperation(Fighter& person)
    {
        using Op = IGameRoom;
        const auto [id, place] = AnyThing(person);
        Raise(person, RoomMessage<&Op::SendUpdateCharacterState>(place, 0, 0, Any<PlayerStates>(16), m_Dice()));
        const auto vector = OneOf({place, place, place, glm::vec3(NAN), glm::vec3(INFINITY), glm::vec3(1e18f)});
        const auto number = OneOf({1, 1, 0, -1, INT32_MIN, INT32_MAX});
        const auto kind = OneOf({"explosive_gas", "hit_target", "infected_hammer", "ranger", ""});
        const PlayerHitData hit{Any<uint8_t>(12), Any<BodyPart>(12), number};
        return OneOf<Realtime::EventData>(
            {RoomMessage<&Op::SendJoinGame>(), RoomMessage<&Op::SendSetWeaponSlot>(Any<WeaponSlotType>(3)),
             RoomMessage<&Op::SendHitPlayer>({hit, hit}),
             Below(9) == 0 ? RoomMessage<&Op::SendPlayerSuicide>(Any<PlayerDeathType>(9), id) : Realtime::EventData(),
             RoomMessage<&Op::SendPlayerCommand>({0, Any<PlayerCommandType>(4), 1}),
             RoomMessage<&Op::SendPlayerRespawn>(), RoomMessage<&Op::SendPropEmitted>(vector, number, kind),
             RoomMessage<&Op::SendPropHits>({id, id, id}),
             RoomMessage<&Op::SendPropDoorPerformAction>(id, Any<DoorAction>(4)),
             RoomMessage<&Op::SendPropTeleporterTeleport>(id),
             RoomMessage<&Op::SendPropFuelContainerPerformAction>(id, Any<FuelContainerAction>(3)),
             RoomMessage<&Op::SendPropDropZoneDepositFuelRod>(id), RoomMessage<&Op::SendKitEmitted>(vector, place),
             RoomMessage<&Op::SendKitDeployed>(OneOf({0, id}), vector, place), RoomMessage<&Op::SendKitTriggered>(id),
             RoomMessage<&Op::SendKitHits>({id, id}), RoomMessage<&Op::SendInfectedSpawned>(kind)});
    }

    void Act(Fighter& person)
    {
        if (person.TeamID != TeamID::Infected)
            person.Loadout->Kit->Id = Game->Catalogue.Kits[Below(Game->Catalogue.Kits.size())]->Id;
        auto message = AnyOperation(person);
        if (message.Code == RoomMessage<&IGameRoom::SendKitEmitted>::CODE)
            m_LastKit = Game->NewId() + 1;
        if (!message.Parameters.empty() && Below(10) == 0)
            Garble(std::get<Realtime::Bytes>(message.Parameters.at(PAYLOAD_KEY)));
        Raise(person, message);
    }

    void Garble(Realtime::Bytes& bytes)
    {
        bytes.resize(1 + Below(bytes.size() + 1));
        bytes[Below(bytes.size())] = static_cast<uint8_t>(m_Dice());
    }

    std::mt19937 m_Dice{static_cast<uint32_t>(GetParam())};
    int32_t m_LastKit = 0;
};

TEST_P(Riot, NeverBringsTheRoomDownAndTheMatchEnds)
{
    const bool isTraining = GetParam() == GameMode::Training;
    Open(GetParam(), isTraining ? "training_ground" : "harbour");
    Game->Dice = m_Dice;
    auto& witness = Join();
    std::vector<Fighter*> persons{&Join(), &Join(), &Join()};
    for (int steps = 0; steps < 1200; ++steps, Step())
    {
        for (auto* person : persons)
            Act(*person);
        if (Below(60) == 0)
        {
            auto& person = persons[Below(persons.size())];
            const auto id = *person->PlayerId;
            Leave(*person);
            person = &Join(id);
        }
        for (const auto& each : Game->Roster)
            ASSERT_TRUE(each.Health >= 0 && each.Health <= each.MaxHealth && std::isfinite(length(each.Position())));
    }

    for (int minutes = 0; !isTraining && !Hears<&Events::OnMatchScoreData>(witness, 0.2); ++minutes)
    {
        ASSERT_LT(minutes, 60);
        Clock::Advance(60);
    }
}

INSTANTIATE_TEST_SUITE_P(BadOperationsTest, Riot, testing::ValuesIn(AllModes(true)),
                         [](const auto& info) { return EnumName(info.param); });
