#pragma once

#include "engine/posing/Clip.h"
#include "engine/posing/ClipLayer.h"
#include "engine/posing/Gait.h"
#include "engine/scene/Component.h"

/// Poses a figure after the animators have run, with or without a screen. It lays clips over each other, aims, takes
/// the hands to what they hold, and moves the objects of the bones, which lie directly below its own. Code and
/// animators only set its fields, and each change of a clip blends in:
///
///   Reloading:
///     steps:
///     - {set: {.: {Rig: {action: actions/Reload, actionTime: 0}}}}
///     - {over: 1, ease: Linear, set: {.: {Rig: {actionTime: 1}}}}
///
/// What is put below the objects `Weapon` and `LeftGrip` lies in the right and the left fist.
class Rig : public Component
{
public:
    /// Cameras and whatever else follows a bone come later.
    static constexpr int ORDER = -100;

    /// The lowest layer: they blend by the speed, and the gaits go on with the distance covered.
    Asset<Clip> Stand;
    Asset<Clip> Walk;
    Asset<Clip> Run;

    /// Lies over them while the figure falls, flies or lands; it runs in its own time.
    Asset<Clip> Legs;

    /// Lies over that: how the weapon is held, or a pose of the whole body; it runs in its own time.
    Asset<Clip> Hold;

    /// Lies over that, at a time from 0 to 1.
    Asset<Clip> Action;
    float ActionTime = 0;

    /// In metres a second: x to the figure's right, z ahead. In first person it makes the hands bob.
    glm::vec3 Velocity{0};

    /// How many degrees the figure looks down, and how much of that its trunk and weapon follow, from 0 to 1.
    float Pitch = 0;
    float AimWeight = 1;

    /// Whether only the arms are posed, as seen from an eye at the object's origin.
    bool IsFirstPerson = false;

    /// Models that stand elsewhere in the scene, and are moved as if they were below `Weapon` and `LeftGrip`.
    Ref<SceneObject> Held;
    Ref<SceneObject> HeldLeft;

    /// Plays a clip once over all others, in its own time: a recoil or a flinch.
    void Play(Asset<Clip> clip);

    /// Poses the figure at once as its fields say, with nothing left to blend.
    void Settle();

    DESCRIBE_AFTER(Component, Rig, Stand, Walk, Run, Legs, Hold, Action, ActionTime, Velocity, Pitch, AimWeight,
                   IsFirstPerson)

private:
    void OnDisable() override;
    void OnLateUpdate() override;

    /// Lets seconds pass for the gait, the layers and the aim.
    void Advance(float seconds);

    /// What the clips make of the present moment.
    PoseKeys Blend() const;

    /// Moves the bones, and what is held.
    void Show();

    std::vector<Ref<SceneObject>> m_Joints; ///< by their channels
    Gait m_Gait;
    ClipLayer m_Legs;
    ClipLayer m_Hold;
    ClipLayer m_Action;
    ClipLayer m_Once;
    Asset<Clip> m_Played;
    float m_Aim = 1;          ///< follows AimWeight
    bool m_IsSettled = false; ///< since it was switched on; until then there is nothing to blend from
};
