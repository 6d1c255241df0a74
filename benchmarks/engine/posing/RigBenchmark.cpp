/*
 * Checks that the cost of posing grows with the number of figures and hardly faster: twice as many
 * may take 2.2 times as long, a tenth more than double. PoseFigures builds its figures untimed,
 * then times whole frames.
 */
#include "Comparison.h"
#include "engine/posing/Rig.h"
#include "engine/scene/Frame.h"
#include "engine/scene/SceneObject.h"

/// Figures that run sideways and reload, with both hands at a weapon.
template <int COUNT> static void PoseFigures(benchmark::State& state)
{
    Resources::AddFolder("assets");
    for (int i = 0; i < COUNT; ++i)
    {
        const auto figure = SceneObject::Create("figure");
        const auto rig = figure->Add<Rig>();
        rig->Stand = Resources::Load<Clip>("legs/Stand");
        rig->Walk = Resources::Load<Clip>("legs/Walk");
        rig->Run = Resources::Load<Clip>("legs/Run");
        rig->Hold = Resources::Load<Clip>("holds/Rifle");
        rig->Action = Resources::Load<Clip>("actions/Reload");
        rig->ActionTime = 0.4f;
        rig->Velocity = {3, 0, 4};
        rig->Pitch = 20;
        rig->Settle();
        // The figure was created empty, so the Weapon found here exists only once the rig has been
        // added and set up.
        const auto weapon = SceneObject::Create("rifle", figure->Find("Weapon"));
        SceneObject::Create("RightHand", weapon);
        SceneObject::Create("LeftHand", weapon)->LocalPosition = {0, 0.07f, 0.3f};
    }
    for (auto _ : state)
        Frame::Run(1.0 / 60);
    Frame::Quit();
}

static const Comparison TWICE("posing 60 figures, beside 30", 2.2, PoseFigures<60>, PoseFigures<30>);
