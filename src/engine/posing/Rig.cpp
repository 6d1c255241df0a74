/*
 * Poses a figure once a frame in the late update. Advance moves the gait, the layers and the aim
 * on in time, Blend lays them over the rest pose from the lowest to the highest, and Show turns
 * the keys into joints and writes them to the scene objects. The first update after being switched
 * on settles instead, so nothing blends in from an old state.
 */
#include "engine/posing/Rig.h"

#include "engine/model/Skeleton.h"
#include "engine/posing/HeldThing.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

#include <cmath>

static constexpr float MOST_PITCH = 75; ///< in degrees, up or down; no back bends further

static float FiniteOrZero(float number)
{
    return std::isfinite(number) ? number : 0;
}

/// The objects of all joints below a figure; those that it lacks are made.
static std::vector<Ref<SceneObject>> FindJoints(SceneObject& figure)
{
    std::vector<Ref<SceneObject>> joints;
    for (std::size_t i = 0; i < Pose::JOINT_COUNT; ++i)
    {
        // The left grip is no bone of the skeleton, so its name is given here. The order has to
        // match the joints of Pose.
        const auto name = i == Channel::LeftGrip ? "LeftGrip" : Skeleton::Shared().Bones.at(i).Name;
        const auto found = figure.Find(name);
        joints.push_back(found ? found : SceneObject::Create(name, &figure));
    }
    return joints;
}

static void Follow(const Ref<SceneObject>& model, const SceneObject& joint)
{
    if (!model)
        return;
    model->SetPosition(joint.Position());
    model->SetRotation(joint.Rotation());
}

void Rig::Play(Asset<Clip> clip)
{
    m_Played = std::move(clip);
    m_Once.Advance(m_Played, 0);
    // Starts a clip again that is still running, and keeps Advance from dropping the new one as
    // over.
    m_Once.SetTime(0);
}

void Rig::Settle()
{
    // Gives the gait and the layers the present fields first, since settling only ends blends
    // towards what they already know.
    Advance(0);
    m_Gait.Settle();
    for (auto* layer : {&m_Legs, &m_Hold, &m_Action, &m_Once})
        layer->Settle();
    m_Aim = glm::clamp(FiniteOrZero(AimWeight), 0.0f, 1.0f);
    m_IsSettled = true;
    Show();
}

void Rig::OnDisable()
{
    m_Played = {};
    m_IsSettled = false;
}

void Rig::OnLateUpdate()
{
    if (!m_IsSettled)
        return Settle();
    Advance(Time::Delta);
    Show();
}

void Rig::Advance(float seconds)
{
    // The gait works in the figure's own size: 4 m/s at a scale of 2 counts as 2.
    m_Gait.Advance({Stand, Walk, Run}, Velocity / Object().LocalScale.y, seconds);
    m_Legs.Advance(Legs, seconds);
    m_Hold.Advance(Hold, seconds);
    m_Action.Advance(Action, seconds);
    // Comes after Advance, so that the field and not the passing time decides.
    m_Action.SetTime(FiniteOrZero(ActionTime));
    if (m_Once.IsOver())
        m_Played = {};
    m_Once.Advance(m_Played, seconds);

    const float step = seconds / Clip::USUAL_FADE;
    // The aim moves by at most one step, so a full swing from 0 to 1 takes the usual fade.
    m_Aim += glm::clamp(glm::clamp(FiniteOrZero(AimWeight), 0.0f, 1.0f) - m_Aim, -step, step);
}

PoseKeys Rig::Blend() const
{
    auto keys = Pose::Rest();
    m_Gait.Apply({Stand, Walk, Run}, keys);
    for (const auto* layer : {&m_Legs, &m_Hold, &m_Action, &m_Once})
        layer->Apply(keys);
    if (IsFirstPerson)
        m_Gait.Bob(keys);
    else
        m_Gait.TurnHips(keys);
    return keys;
}

void Rig::Show()
{
    // A single joint that has gone makes all of them be looked up or made anew.
    if (m_Joints.empty() || !std::ranges::all_of(m_Joints, [](const auto& joint) { return bool(joint); }))
        m_Joints = FindJoints(Object());
    const HeldThing thing(Held ? *Held : *m_Joints[Channel::Weapon]);
    const auto keys = Blend();
    // Wrapping comes before the limit: 350 degrees is 10 degrees up, and would otherwise end at 75
    // down.
    const float pitch = glm::clamp(std::remainder(FiniteOrZero(Pitch), 360.0f), -MOST_PITCH, MOST_PITCH);
    const auto pose =
        IsFirstPerson ? Pose::FromEye(keys, thing.Fists) : Pose::OfFigure(keys, thing.Fists, pitch * m_Aim);
    for (std::size_t i = 0; i < m_Joints.size(); ++i)
    {
        m_Joints[i]->LocalPosition = pose[i].Position;
        m_Joints[i]->LocalRotation = pose[i].Rotation;
    }
    thing.PullMagazine(keys[Channel::Magazine]);
    // The joints must have moved by now, because Follow copies their place in the scene.
    Follow(Held, *m_Joints[Channel::Weapon]);
    Follow(HeldLeft, *m_Joints[Channel::LeftGrip]);
}

COMPONENT(Rig)
