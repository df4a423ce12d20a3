-- Helpers for the tables of options that kit functions take.
local options = {}

--- Returns `given` (or an empty table), refusing keys outside the blank-separated `known`, so a typo is not silent.
function options.check(given, known)
  for key in pairs(given or {}) do
    if not (" " .. known .. " "):find(" " .. key .. " ", 1, true) then
      error(("unknown option '%s' (known: %s)"):format(key, known), 3)
    end
  end
  return given or {}
end

--- A copy of `base` with the entries of `changes` laid over it.
function options.merge(base, changes)
  local merged = {}
  for key, value in pairs(base or {}) do merged[key] = value end
  for key, value in pairs(changes or {}) do merged[key] = value end
  return merged
end

return options
