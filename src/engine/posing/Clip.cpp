/*
 * Reads clips from YAML and lays them over poses. Read checks the fields, ReadKeys places the
 * listed keys in time and Complete adds the mirrored step, the closing key and the list of
 * channels in use. Apply relies on their work: the first key is at 0, and the times rise.
 */
#include "engine/posing/Clip.h"

#include "engine/model/ModelData.h"
#include "engine/model/Skeleton.h"
#include "engine/scene/DataReader.h"

#include <algorithm>
#include <cmath>

static constexpr std::string_view KEYS[] = {"keys"};

void Clip::Apply(float time, PoseKeys& pose) const
{
    time = Loop ? glm::fract(time) : glm::clamp(time, 0.0f, 1.0f);
    // The first key is at 0, so there is always one before this. Past the last key both ends are
    // the same, and its pose holds.
    const auto next = std::ranges::upper_bound(m_Keys, time, {}, &Key::Time);
    const auto& from = *std::prev(next);
    const auto& to = next == m_Keys.end() ? from : *next;
    // Between keys at 0 and 0.5, a time of 0.125 gives 0.25, which smoothing turns into about
    // 0.16.
    float share = &to == &from ? 0 : (time - from.Time) / (to.Time - from.Time);
    if (Stride == 0) // feet on the ground keep their speed
        share = glm::smoothstep(0.0f, 1.0f, share);

    for (const auto channel : m_Channels)
    {
        auto& below = pose[channel];
        if (Adds && channel != Channel::Magazine)
        {
            // The key's turn is applied after the one below, and weights play no part.
            const auto added = from.Pose[channel].Place.Towards(to.Pose[channel].Place, share);
            below.Place = {below.Place.Position + added.Position, added.Rotation * below.Place.Rotation};
        }
        else
        {
            const auto key = from.Pose[channel].Towards(to.Pose[channel], share);
            // The blended weight says how far the pose below gives way to the key.
            below = below.Towards({key.Place, 1}, key.Weight);
        }
    }
}

static float ReadNumber(const DataNode& node)
{
    float number = 0;
    DataReader().Read(node, TypeOf<float>(), &number);
    if (!std::isfinite(number))
        node.Fail("'" + node.Text + "' is no number");
    return number;
}

static JointPose ReadJoint(const DataNode& node)
{
    std::array<float, 6> numbers{};
    node.Expect(DataNode::Kind::List);
    // Numbers left out stay 0, so [10] is a turn of 10 degrees about x without a shift.
    if (node.Items.size() > numbers.size())
        node.Fail("A bone takes three angles and three distances at most");
    std::ranges::transform(node.Items, numbers.begin(), ReadNumber);
    return {{numbers[3], numbers[4], numbers[5]}, glm::quat_cast(TurnOf({numbers[0], numbers[1], numbers[2]}))};
}

static std::size_t FindChannel(const DataNode& node, const std::string& name)
{
    if (const auto bone = Skeleton::Shared().Find(name))
        return *bone;
    if (name != "LeftGrip" && name != "Magazine")
        node.Fail("There is no bone '" + name + "'");
    return name == "LeftGrip" ? Channel::LeftGrip : Channel::Magazine;
}

static PoseKeys Mirrored(const PoseKeys& pose)
{
    auto mirrored = pose;
    // Only bones have a mirror image; LeftGrip and Magazine are copied as they are.
    for (std::size_t i = 0; i < Channel::LeftGrip; ++i)
    {
        auto& [shift, turn] = (mirrored[i] = pose[Skeleton::Shared().Bones[i].Mirror]).Place;
        shift.x = -shift.x;
        // In a mirror across x, turns about x stay and those about y and z change direction.
        turn = {turn.w, turn.x, -turn.y, -turn.z};
    }
    return mirrored;
}

void Clip::ReadKeys(const DataNode& list)
{
    // Four keys of a loop are at 0, 0.25, 0.5 and 0.75, leaving room for the way back to the
    // first. Without a loop they are at 0, 1/3, 2/3 and 1. The list must not be empty, which Read
    // makes sure of.
    const auto spans = std::max<std::size_t>(Loop ? list.Items.size() : list.Items.size() - 1, 1);
    for (const auto& node : list.Items)
    {
        node.Expect(DataNode::Kind::Map);
        Key key{static_cast<float>(m_Keys.size()) / spans};
        for (std::size_t i = 0; i < node.Items.size(); ++i)
            if (node.Keys[i] == "time")
                key.Time = ReadNumber(node.Items[i]);
            else
                key.Pose[FindChannel(node.Items[i], node.Keys[i])] = {ReadJoint(node.Items[i]), 1};
        if (m_Keys.empty() ? key.Time != 0 : key.Time <= m_Keys.back().Time || key.Time > 1)
            node.Fail("The times of keys begin with 0 and rise to 1 at most");
        m_Keys.push_back(key);
    }
}

void Clip::Complete()
{
    // The count is taken before keys are added, so mirrored ones aren't mirrored again. Keys at 0
    // and 0.5 move to 0 and 0.25, and their images go to 0.5 and 0.75.
    for (std::size_t listed = m_Keys.size(), i = 0; i < listed && Stride > 0; ++i)
    {
        m_Keys[i].Time /= 2;
        m_Keys.push_back({m_Keys[i].Time + 0.5f, Mirrored(m_Keys[i].Pose)});
    }
    if (Loop)
        m_Keys.push_back({1, m_Keys.front().Pose});
    // This comes last because mirroring can bring in bones that no listed key names.
    for (std::size_t channel = 0; channel < Channel::Count; ++channel)
        if (std::ranges::any_of(m_Keys, [=](const Key& key) { return key.Pose[channel].Weight > 0; }))
            m_Channels.push_back(channel);
}

std::shared_ptr<const Clip> AssetKind<Clip>::Read(const std::filesystem::path& file)
{
    const auto source = DataNode::ReadFile(file);
    auto clip = std::make_shared<Clip>();
    DataReader().ReadFields(*source, TypeOf<Clip>(), clip.get(), KEYS);
    // Put this way round, the test also refuses values that aren't numbers.
    if (!(clip->Seconds > 0 && clip->Stride >= 0 && clip->Fade >= 0))
        source->Fail("A clip takes some seconds, and neither its stride nor its fade is below 0");
    const auto& keys = source->Get("keys", DataNode::Kind::List);
    if (keys.Items.empty())
        source->Fail("A clip needs a key");
    // ReadKeys spaces the keys by Loop, so this has to be settled first.
    clip->Loop |= clip->Stride > 0;
    clip->ReadKeys(keys);
    clip->Complete();
    return clip;
}
