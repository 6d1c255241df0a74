/*
 * Runs a test's function as the OnGUI of a component on a new scene object.
 */
#pragma once

#include "engine/gui/Gui.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneFixture.h"

/// Calls what the test wants to see.
class GuiCaller : public Component
{
public:
    std::function<void()> Call;

    DESCRIBE_AFTER(Component, GuiCaller)

private:
    void OnGUI() override { Call(); }
};

class GuiFixture : public SceneFixture
{
protected:
    // The test can disable or destroy the result to end the calls. What the function captures by
    // reference must outlive the frames that run it.
    static Ref<GuiCaller> Show(std::function<void()> call)
    {
        const auto caller = SceneObject::Create("caller")->Add<GuiCaller>();
        caller->Call = std::move(call);
        return caller;
    }
};
