#pragma once

#include "ui/widgets/BaseUITab.h"

class Label;

/// Tells who plays which build against which services: what support asks for.
class AboutSettingsUIItem : public BaseUITab
{
public:
    DESCRIBE_AFTER(BaseUITab, AboutSettingsUIItem, m_PlayerIdLabel, m_VersionLabel, m_BundleIdLabel, m_GitVersionLabel,
                   m_EnvironmentLabel, m_GameAppId, m_ChatAppId)

private:
    void OnEnable() override;

    Ref<Label> m_PlayerIdLabel;
    Ref<Label> m_VersionLabel;
    Ref<Label> m_BundleIdLabel;
    Ref<Label> m_GitVersionLabel;
    Ref<Label> m_EnvironmentLabel;
    Ref<Label> m_GameAppId;
    Ref<Label> m_ChatAppId;
};
