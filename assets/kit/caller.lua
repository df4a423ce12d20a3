-- Finds out who called the kit, for its messages.
local caller = {}

--- The file and line of the nearest caller outside the general kit.
function caller.line()
  for level = 2, math.huge do
    local frame = debug.getinfo(level, "Sl")
    if not frame then return "?" end
    local file = frame.source:match("^@(.*)")
    if file and not file:find("assets/kit/[^/]+%.lua$") then return file .. ":" .. frame.currentline end
  end
end

return caller
