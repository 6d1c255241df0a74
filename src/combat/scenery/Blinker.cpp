#include "combat/scenery/Blinker.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/world/ModelRenderer.h"

void Blinker::Blink()
{
    if (IsRunning() && !std::exchange(m_IsBlinking, true))
        StartTask(Run());
}

void Blinker::Clear()
{
    StopAllTasks();
    StopBlinking();
}

void Blinker::OnCreate()
{
    Component::OnCreate();
    if (m_Renderers.empty())
        m_Renderers = Object().GetAllBelow<ModelRenderer>(Which::All);
    for (const auto& renderer : m_Renderers)
        m_OwnGlows.push_back(renderer->Emission);
}

void Blinker::OnDisable()
{
    Component::OnDisable();
    Clear();
}

Task Blinker::Run()
{
    for (int32_t done = 0; m_Times == 0 || done < m_Times; ++done)
    {
        SetLit(true);
        co_await Seconds(m_Frequency);
        SetLit(false);
        co_await Seconds(m_Frequency);
    }
    StopBlinking();
}

void Blinker::StopBlinking()
{
    SetLit(false);
    m_IsBlinking = false;
}

void Blinker::SetLit(bool isLit) const
{
    for (std::size_t i = 0; i < m_OwnGlows.size(); ++i)
        m_Renderers[i]->Emission = isLit ? m_Glow : m_OwnGlows[i];
}

COMPONENT(Blinker)
