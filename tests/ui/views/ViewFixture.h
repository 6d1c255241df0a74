#pragma once

#include "engine/animation/Animator.h"
#include "engine/ui/ControlFixture.h"
#include "ui/views/UIViewManager.h"

/// A view that notes how it opens and closes, and the deaths that it hears of.
class ProbeView : public UIView
{
public:
    UIGroup Group() const override { return m_Group; }
    std::set<UITag> Tags() const override { return {m_Tag}; }

    DESCRIBE_AFTER(UIView, ProbeView, m_Group, m_Tag, m_IsNested, m_HearsOfMatch)

private:
    bool NestedView() const override { return m_IsNested; }
    bool SubscribeEvents() const override { return m_HearsOfMatch; }
    void OnOpenStart() override
    {
        const auto tag = UIViewManager::OpeningTag();
        Note(tag == UITag::None ? "opens" : "opens for " + EnumName(tag));
    }
    void OnOpenFinish() override { Note("open"); }
    void OnCloseStart() override { Note("closes"); }
    void OnCloseFinish() override { Note("closed"); }
    void OnPlayerDied(const PlayerDiedEvent& event) override { Note("hears " + std::to_string(event.PhotonNumber)); }

    void Note(const std::string& what) const { Notebook::s_Notes.push_back(Object().Name + " " + what); }

    UIGroup m_Group{};
    UITag m_Tag{};
    bool m_IsNested = true;
    bool m_HearsOfMatch = false;
};

/// Runs views with the game's assets, without a display.
class ViewFixture : public ControlFixture
{
protected:
    ViewFixture()
    {
        Frame::Add(FrameStep::Animate, Animator::StepAll);
        Resources::AddFolder("assets");
    }
};
