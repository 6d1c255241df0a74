#pragma once

#include "engine/base/Format.h"
#include "engine/input/Input.h"
#include "engine/input/InputFeed.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneFixture.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Rect.h"

/// Notes what the controls of a scene tell, in the order in which they do.
class Notebook : public Component
{
public:
    static inline std::vector<std::string> s_Notes;

    void OnEvent(std::string note) { s_Notes.push_back(std::move(note)); }
    void OnValue(float value) { s_Notes.push_back(Format("{0}", value)); }
    void OnSwitch(bool isOn) { s_Notes.push_back(isOn ? "on" : "off"); }
    void OnPosition(glm::vec2 position) { s_Notes.push_back(Format("{0:0.##} {1:0.##}", position.x, position.y)); }

    DESCRIBE_AFTER(Component, Notebook, OnEvent, OnValue, OnSwitch, OnPosition)
};

/// Uses the widgets of a canvas by finger and gamepad.
class CanvasFixture : public SceneFixture
{
protected:
    /// What stands at a path from the canvas, or with `/` in front from a root.
    template <class T = SceneObject> static Ref<T> Find(const std::string& path)
    {
        const auto object = Scenes::Find(path.starts_with('/') ? path : "/Canvas/" + path);
        if constexpr (std::is_same_v<T, SceneObject>)
            return object;
        else
            return object->Get<T>();
    }

    /// The middle of a widget on the screen.
    static glm::vec2 At(const std::string& path)
    {
        const auto corners = Find<Rect>(path)->Corners();
        return (corners[0] + corners[2]) / 2.0f;
    }

    static void Press(glm::vec2 point, int finger = 0)
    {
        InputFeed::PressFinger(point, finger);
        RunFrames(1);
    }

    static void Drag(glm::vec2 point, int finger = 0)
    {
        InputFeed::DragFinger(point, finger);
        RunFrames(1);
    }

    static void Release(int finger = 0)
    {
        InputFeed::ReleaseFinger(finger);
        RunFrames(1);
    }

    static void Tap(glm::vec2 point)
    {
        Press(point);
        Release();
    }

    static void PressKey(Key key)
    {
        InputFeed::PressKey(key);
        RunFrames(1);
        InputFeed::ReleaseKey(key);
        RunFrames(1);
    }
};

/// Runs controls that the test writes, without a display.
class ControlFixture : public CanvasFixture
{
protected:
    ControlFixture()
    {
        Frame::Add(FrameStep::Input, Input::BeginFrame);
        Frame::Add(FrameStep::Widgets, EventSystem::Run);
    }

    /// Runs a canvas of 1280 by 720 pixels with these children.
    void Load(const std::string& children) const
    {
        Write("scenes/Test.yaml", "name: Canvas\ncomponents: {Canvas: , Notebook: }\nchildren:\n" + children);
        Scenes::Load("Test");
        RunFrames(2);
    }

    /// What the notebook says since the last call.
    static std::string Notes()
    {
        std::string notes;
        for (const auto& note : std::exchange(Notebook::s_Notes, {}))
            notes += (notes.empty() ? "" : ", ") + note;
        return notes;
    }
};
