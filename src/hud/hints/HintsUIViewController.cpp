/*
 * Passes hints to a banner and keeps the names of those read, loaded on creation and saved as a
 * whole list with each new name. Setup does not consult that list: its callers have to use IsRead
 * and HintRead themselves.
 */
#include "hud/hints/HintsUIViewController.h"

#include "core/settings/PlayerPrefsUtil.h"
#include "engine/scene/ComponentClass.h"
#include "hud/banners/BannerUIItem.h"

void HintsUIViewController::Setup(const std::string& message, float displayTime)
{
    if (!IsViewEnabled())
        Open(true);
    // A time of 0 or less becomes the smallest normal positive float; 5 stays 5.
    m_Banner->ShowNext(message, std::max(displayTime, std::numeric_limits<float>::min())); // no hint stays for ever
}

bool HintsUIViewController::IsRead(const std::string& hintName) const
{
    return std::ranges::count(m_ReadHints, hintName) > 0;
}

void HintsUIViewController::HintRead(const std::string& hintName)
{
    if (IsRead(hintName))
        return;
    m_ReadHints.push_back(hintName);
    PlayerPrefsUtil::SetList(HINT_SAVE, m_ReadHints);
}

void HintsUIViewController::ClearHints()
{
    PlayerPrefsUtil::DeleteKey(HINT_SAVE);
    m_ReadHints.clear();
}

void HintsUIViewController::OnCreate()
{
    BaseUIViewController::OnCreate();
    m_ReadHints = PlayerPrefsUtil::GetList<std::string>(HINT_SAVE);
}

COMPONENT(HintsUIViewController)
