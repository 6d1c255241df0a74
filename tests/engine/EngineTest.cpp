#include "engine/Engine.h"

#include "engine/device/Device.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneFixture.h"
#include "engine/scene/SceneObject.h"

#include <SDL.h>
#include <epoxy/gl.h>

using EngineTest = SceneFixture;

/// Has last words.
class Testator : public Component
{
public:
    static inline std::string s_Kept; ///< on the device, at the end of the last frame

    DESCRIBE_AFTER(Component, Testator)

private:
    void OnPause(bool) override { Device::Current().Storage.SetText("will", "all to the cat"); }
    void OnLateUpdate() override { s_Kept = KeyValueStore(Device::Current().DataFolder).GetText("will"); }
};
COMPONENT(Testator)

TEST_F(EngineTest, AHiddenGameHasSavedAllAndDrawsNothing)
{
    Device::Current().SetDataFolder(m_Folder);
    Engine engine("Test", true);
    SceneObject::Create("Testator")->Add<Testator>();
    RunFrames(1); // finds the functions of the graphics library

    static int s_Shown;
    static const auto COPY = epoxy_glBlitFramebuffer;
    epoxy_glBlitFramebuffer = [](auto... values) {
        ++s_Shown;
        COPY(values...);
    };
    RunFrames(1);
    EXPECT_EQ(s_Shown, 1);
    SDL_HideWindow(SDL_GL_GetCurrentWindow());
    engine.Run(0);
    EXPECT_EQ(Testator::s_Kept, "all to the cat");
    EXPECT_EQ(s_Shown, 1);
}
