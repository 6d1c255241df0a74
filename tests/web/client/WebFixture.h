#pragma once

#include "engine/base/Format.h"
#include "engine/http/HttpFixture.h"
#include "engine/scene/SceneFixture.h"
#include "web/cache/GameDataManager.h"
#include "web/client/WebClient.h"
#include "web/client/WebRequestError.h"

/// Has the web client, logged in at a server whose answers the test writes.
class WebFixture : public SceneFixture, protected TestServer
{
protected:
    WebFixture()
    {
        Resources::AddFolder("assets");
        Write("test.yaml",
              Format("DeploymentSettings: {{VersionStatusUrl: '{0}/status', ForumUrl: '{0}', WebHookUrl: '{0}'}}\n"
                     "GlobalSettings: {{Version: 1.2 b, ClientAPITimeout: 1}}\n",
                     m_Address));
        Resources::OverrideSettings(m_Folder / "test.yaml");
        Write("scenes/Web.yaml",
              "name: Web\n"
              "components:\n"
              "  Settings: {deploymentSettings: DeploymentSettings, globalSettings: GlobalSettings}\n"
              "  WebClient: {}\n");
        Frame::Add(FrameStep::Results, [] { Http::DeliverResults(std::chrono::milliseconds(1)); });
        Scenes::Load("Web");
        RunFrames(1);
        WebClient::SetBaseUrl(m_Address + "/api");
        GameDataManager::PlayerId = "me";
        GameDataManager::SessionToken = "T";
    }

    /// Runs frames until the condition holds, or for too long. They take no game time, which the requests' limit
    /// counts.
    template <class Condition> static bool WaitFor(Condition condition)
    {
        const auto deadline = std::chrono::steady_clock::now() + std::chrono::seconds(20);
        while (!condition() && std::chrono::steady_clock::now() < deadline)
            RunFrames(1, 0);
        return condition();
    }
};
